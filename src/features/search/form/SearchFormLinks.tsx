/*
 * Shows a row of link tabs, each of which the airline's parameters can switch on and colour. The
 * parameters are read once, when the row first renders, and the result decides which tabs exist
 * and how they look. A press hands the tab's parameter key on to the app's link opener. Without a
 * tab that is switched on, nothing is drawn.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getParam } from '@/core/facade';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { getOnPressLinkByParamKey } from '@/core/navigation/openLink';
import { texts } from '@/core/shapes';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';

/**
 * The key names the airline's parameter, tells the tabs apart and finds the link on a press. The
 * shares are flex values: together the tabs take two thirds and one third of the width left by the
 * gap, while a single tab fills the row.
 */
const links = [
  { key: 'BuyServiceLink', title: 'intro_booking', share: 2 },
  { key: 'FastShippingLink', title: 'send_fast', share: 1 },
] as const;

const DEFAULT_COLORS = [Colors.primaryColor, Colors.secondaryColor];

/** The links above the form, as far as the airline has switched them on. */
export function SearchFormLinks({ navigation }: { navigation?: AnyNavigation }) {
  // The initialiser runs for the first render only, so a parameter that changes later has no
  // effect until the component mounts anew.
  const [shown] = useState(() =>
    links.flatMap(({ key, ...link }) => {
      const parameter = getParam(key);
      const colors = texts(parameter?.colors) ?? DEFAULT_COLORS;
      // The comparison as text accepts both the number 1 and '1'. A missing parameter becomes
      // 'undefined' and drops out, and so does true, which becomes 'true'.
      return String(parameter?.enable) === '1' ? [{ key, ...link, colors }] : [];
    }),
  );
  if (!shown.length) return null;

  return (
    <View style={styles.row}>
      {shown.map(({ key, title, colors, share }) => (
        <SearchFormLinkTab
          key={key}
          title={translate(title)}
          colors={colors}
          onPress={() => getOnPressLinkByParamKey(key, navigation)()}
          style={{ flex: share }}
        />
      ))}
    </View>
  );
}

interface Props {
  title: string;
  colors: readonly string[];
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A link that leads from the search form to another service of the airline. */
function SearchFormLinkTab({ title, colors, onPress, style }: Props) {
  return (
    <PressableArea accessibilityRole="link" onPress={onPress} style={style}>
      <Gradient colors={colors} style={styles.tab}>
        <AppText numberOfLines={1} style={styles.title}>
          {title}
        </AppText>
      </Gradient>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: Dimensions.paddingSmall },
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
  },
  title: { color: '#ffffff', fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(3.8) },
});
