/*
 * Offers two buttons that switch between all suggestions and the favourites, each with its count.
 * The parent holds the selected tab and the counts; a press only reports the tab. Both buttons
 * come from one local function, so they share the same rules for being empty or selected.
 */
import { StyleSheet } from 'react-native';
import { translateCount } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { Row } from '@/ui/Row';
import { AppText } from '@/ui/text/AppText';

/**
 * The object gives the tab numbers names, and the type below is derived from it as 0 or 1. A tab
 * added here widens the type by itself.
 */
export const DESTINATION_TABS = { suggestions: 0, favorites: 1 } as const;
export type DestinationTab = (typeof DESTINATION_TABS)[keyof typeof DESTINATION_TABS];

interface Props {
  suggestions: number;
  favorites: number;
  selected: DestinationTab;
  onSelect: (tab: DestinationTab) => void;
}

/** All suggestions, or those that the traveller has kept. */
export function DestinationFilter({ suggestions, favorites, selected, onSelect }: Props) {
  // A plain function that returns elements, not a component. A component defined here would be a
  // new type at each render and make React remount the buttons.
  const button = (tab: DestinationTab, count: number, key: string, icon: string) => {
    // An empty tab can't be pressed and looks flat. It doesn't get the selected border even when
    // it is the current tab, though aria-checked still tells that it is.
    const isEmpty = count === 0;
    const isSelected = tab === selected;
    return (
      <PressableArea
        accessibilityRole="radio"
        aria-checked={isSelected}
        disabled={isEmpty}
        onPress={() => onSelect(tab)}
        style={[
          styles.button,
          isEmpty ? styles.flat : styles.raised,
          isSelected && !isEmpty && styles.selected,
        ]}
      >
        <AppText numberOfLines={2} style={styles.text}>
          {translateCount(count, key)}
        </AppText>
        <Icon name={icon} size={Dimensions.iconSmall} color={Colors.primaryColor} />
      </PressableArea>
    );
  };

  // The heart is filled as soon as there is one favourite, whichever tab is selected.
  return (
    <Row style={styles.row}>
      {button(DESTINATION_TABS.suggestions, suggestions, 'destination', 'location')}
      {button(
        DESTINATION_TABS.favorites,
        favorites,
        'favorite_destination',
        favorites > 0 ? 'heart' : 'heart-outline',
      )}
    </Row>
  );
}

/**
 * Later styles win in the button's style array. The raised style turns the border white, so the
 * selected style has to come after it for the accent colour to show.
 */
const styles = StyleSheet.create({
  row: { gap: Dimensions.paddingDefault },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Dimensions.paddingSmall,
    minHeight: 48,
    borderWidth: 1,
    borderRadius: Dimensions.borderRadius,
    borderColor: Colors.border,
  },
  flat: { opacity: 0.6 },
  raised: { borderColor: Colors.whiteColor, backgroundColor: Colors.whiteColor, ...elevationShadowStyle(3) },
  selected: { borderColor: Colors.accentColor },
  text: { flexShrink: 1, fontFamily: Fonts.KoHo_SemiBold },
});
