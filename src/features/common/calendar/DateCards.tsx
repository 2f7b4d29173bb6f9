/*
 * Shows a row of cards, each with a title and a day. A card with onPress is a radio button that
 * decides which day the next tap in the calendar sets; one without it is plain. Nothing is
 * remembered here: the calendar hands in new cards after each change.
 */
import { StyleSheet, View } from 'react-native';
import { type Day, writtenDay } from '@/core/dates';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, textScale } from '@/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface DateCard {
  /**
   * Also serves as the React key, so cards shown together need different titles.
   */
  title: string;
  day?: Day;
  /** The next tap in the calendar chooses this day. */
  isNext?: boolean;
  /** Lets the next tap choose this day; absent where there is no choice. */
  onPress?: () => void;
}

/** The days that have been chosen so far, above the months. */
export function DateCards({ cards }: { cards: DateCard[] }) {
  // The row is announced as a radio group once at least one card can be pressed. The calendar
  // gives no onPress before a departure is chosen.
  return (
    <View role={cards.some(({ onPress }) => onPress) ? 'radiogroup' : undefined} style={styles.row}>
      {cards.map(({ title, day, isNext, onPress }) => {
        const face = (
          <>
            <Icon name="Calendar-1" size={Dimensions.iconNormal} color={Colors.primaryColor} />
            <View style={styles.texts}>
              <AppText numberOfLines={1} isDetail>
                {title}
              </AppText>
              <AppText style={styles.day}>{day ? writtenDay(day) : '–'}</AppText>
            </View>
          </>
        );
        // The outline depends on isNext alone, so a card that can't be pressed may show it too.
        // Being an outline and not a border, it doesn't shift the content.
        return (
          <Card key={title} style={[styles.card, isNext && styles.next]}>
            {onPress ? (
              <PressableArea
                accessibilityRole="radio"
                aria-checked={isNext}
                onPress={onPress}
                style={styles.face}
              >
                {face}
              </PressableArea>
            ) : (
              <View style={styles.face}>{face}</View>
            )}
          </Card>
        );
      })}
    </View>
  );
}

/**
 * The cards share the row while their least widths fit. At a text scale of 1.5 each needs 180, so
 * two need 360 and the gap, and on a narrower row the second wraps below the first.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: Dimensions.paddingDefault, width: '100%' },
  card: {
    flex: 1,
    // A card has room for the whole day, also in the largest letters.
    minWidth: 120 * textScale,
  },
  next: { outlineWidth: 2, outlineColor: Colors.primaryColor, outlineStyle: 'solid' },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Dimensions.paddingSmall,
    padding: Dimensions.paddingDefault,
  },
  texts: { flexShrink: 1 },
  day: {
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: isZoomedIn ? Dimensions.textNormal : Dimensions.textMedium,
  },
});
