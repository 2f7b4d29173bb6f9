import { clamp } from 'es-toolkit';
import { Image, type ImageSource } from 'expo-image';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { ProgressBar } from './ProgressBar';
import { overlayStyles } from './sheets/overlayStyles';
import { AppText } from './text/AppText';

interface Props {
  backgroundColor?: ColorValue | null;
  /** Of what stands in the middle. */
  scale?: number;
  image?: ImageSource | number;
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** Covers its parent while something loads, so that nothing below it can be pressed. */
export function ActivityIndicator({ backgroundColor, scale = 0.9, image, text, style }: Props) {
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={text ?? translate('label_loading')}
      style={[overlayStyles.cover, { backgroundColor: backgroundColor || '#000000b3' }, style]}
    >
      <View style={[styles.group, { transform: [{ scale }] }]}>
        {image !== undefined && (
          <Image accessibilityLabel="" source={image} contentFit="contain" style={styles.image} />
        )}
        <ProgressBar />
        {text !== undefined && <AppText style={styles.text}>{text}</AppText>}
      </View>
    </View>
  );
}

const imageSide = clamp(percentOfWidth(60), 65, 200);

const styles = StyleSheet.create({
  group: { alignItems: 'center' },
  image: { width: imageSide, height: imageSide, marginBottom: 12 },
  text: {
    marginTop: percentOfHeight(4),
    paddingHorizontal: percentOfWidth(6),
    textAlign: 'center',
    color: Colors.txtMainColorWhite,
    fontFamily: Fonts.KoHo_Medium,
    fontSize: percentOfWidth(5),
  },
});
