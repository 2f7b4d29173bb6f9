import { useState } from 'react';
import {
  type ColorValue,
  ActivityIndicator as Spinner,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { overlayStyles } from '../sheets/overlayStyles';

interface Props {
  /** The last colour given stays when none is given later. */
  backgroundColor?: ColorValue;
  colorLoading?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** A spinner over the part of the screen where a web page loads. */
export function WebviewLoading({ backgroundColor, colorLoading = Colors.whiteColor, style }: Props) {
  const [ground, setGround] = useState<ColorValue>('#000000b3');
  if (backgroundColor && backgroundColor !== ground) setGround(backgroundColor);

  return (
    <View style={[overlayStyles.cover, { backgroundColor: ground }, style]}>
      <Spinner size="large" color={colorLoading} accessibilityLabel={translate('label_loading')} />
    </View>
  );
}

/** What a web view shows until its page is there. */
export const pageLoading = (
  <WebviewLoading backgroundColor="transparent" colorLoading="#000000b3" style={StyleSheet.absoluteFill} />
);
