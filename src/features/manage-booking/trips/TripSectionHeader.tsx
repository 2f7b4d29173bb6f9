import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { type FlightSection, SortBy, type SortOption, SortType, sectionTitles } from './sections';

interface Props {
  section: FlightSection;
  sort: SortOption;
  onSortOptionChanged: (section: FlightSection, sort: SortOption) => void;
}

/** The name of a section, and how its trips are sorted. */
export function TripSectionHeader({ section, sort, onSortOptionChanged }: Props) {
  const { sortBy, sortType } = sort;
  const options = [
    { label: translate('date_booking'), value: SortBy.BOOKING_DATE },
    { label: translate('departure_date'), value: SortBy.DEPARTURE_DATE },
  ];
  const isAscending = sortType === SortType.ASC;

  function changeField(value: string | undefined) {
    const chosen = Object.values(SortBy).find((field) => field === value);
    if (chosen && chosen !== sortBy) onSortOptionChanged(section, { sortBy: chosen, sortType });
  }

  return (
    <View style={styles.header}>
      <AppText accessibilityRole="header" style={styles.title}>
        {translate(sectionTitles[section])}
      </AppText>
      <Autocomplete
        data={options}
        defaultValue={sortBy}
        valueChange={changeField}
        label={translate('sort')}
        renderBase={(open, _close, text) => (
          <PressableArea
            accessibilityLabel={`${translate('sort')}: ${text}`}
            onPress={open}
            style={styles.choice}
          >
            <AppText style={styles.chosen}>{text}</AppText>
            <Icon name="arrow_drop_down" size={16} color={Colors.primaryColor} />
          </PressableArea>
        )}
      />
      <ButtonIcon
        accessibilityLabel={translate(isAscending ? 'earliest_first' : 'latest_first')}
        icon={{
          name: isAscending ? 'arrow_drop_up' : 'arrow_drop_down',
          size: 20,
          color: Colors.primaryColor,
        }}
        onPress={() =>
          onSortOptionChanged(section, { sortBy, sortType: isAscending ? SortType.DESC : SortType.ASC })
        }
        style={styles.direction}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: Dimensions.paddingDefault,
    backgroundColor: Colors.ltGray,
  },
  title: { flex: 1, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  chosen: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
  direction: { width: 44, height: 44 },
});
