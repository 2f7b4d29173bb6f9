/*
 * Shows currencies in a single-choice list that narrows while the user types. The search text is
 * the component's only state; the rows and the marked position are worked out from it and the
 * props on each render. Positions in the narrowed list differ from those in the caller's list, so
 * a press is translated back through the currency code before it is reported.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { main } from '@/core/device';
import type { CurrencyRecord } from '@/core/records/reference';
import { trimUnicode } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { Card } from '@/ui/Card';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { ListChoose } from '@/ui/fields/ListChoose';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  data?: readonly CurrencyRecord[];
  currency?: CurrencyRecord;
  /** Told the chosen currency's position in `data`. */
  onValueChange: (index: number) => void;
}

/**
 * Codes act as identity between the full and the narrowed list. With duplicates the first match
 * counts, and a code that is absent, or undefined, gives -1.
 */
const positionOf = (currencies: readonly Pick<CurrencyRecord, 'code'>[], wanted: string | undefined) =>
  currencies.findIndex(({ code }) => code === wanted);

/**
 * Applied to the search and to the names alike, so that the two are compared in the same form.
 */
const folded = (text: string) => trimUnicode(text).toLowerCase();

/** The currencies, with a search over their codes and names. */
export function CurrencyList({ data, currency, onValueChange }: Props) {
  const [search, setSearch] = useState('');
  // Has to come after useState, since hooks must run in the same order whether or not the data has
  // arrived.
  if (!data) return null;

  const text = folded(search);
  // Each field collected here is searched, so a further one becomes searchable too and has to be a
  // string. An empty search matches every row. If a search leaves only the second currency,
  // pressing row 0 looks up its code in the full list and reports 1.
  const found = data
    .map(({ code, description = '', filter = '' }) => ({
      code,
      filter,
      title: textOr(code, code),
      description: textOr(`desc_${code}`, description),
    }))
    .filter((shown) => Object.values(shown).some((name) => folded(name).includes(text)));
  // Falls back to the default code when the given currency is missing or not in the full list. The
  // test uses the full list, not the narrowed one, so a search that hides the current currency
  // doesn't move the mark to another.
  const current = positionOf(data, currency?.code) < 0 ? main.defaultCurrencyCode : currency?.code;

  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <Icon name="search" size={percentOfWidth(4.5)} color={Colors.gray} />
        <AppTextInput
          accessibilityLabel={translate('search')}
          placeholder={translate('search')}
          autoCorrect={false}
          onChangeText={setSearch}
          style={styles.input}
        />
      </View>
      <Card style={styles.card}>
        <AppText accessibilityRole="header" style={styles.title}>
          {translate('currency')}
        </AppText>
        <ListChoose
          label={translate('currency')}
          // The rows of another search have their mark elsewhere, so the list begins anew.
          key={text}
          data={found}
          initSelected={positionOf(found, current)}
          onPressItem={(index) => onValueChange(positionOf(data, found[index]?.code))}
        />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flexShrink: 1,
    width: '100%',
    padding: Dimensions.paddingDefault,
    rowGap: Dimensions.paddingDefault,
  },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Dimensions.paddingSmall,
    paddingHorizontal: Dimensions.paddingDefault,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  input: { flex: 1, height: 44 },
  card: { flexShrink: 1 },
  title: {
    padding: Dimensions.paddingDefault,
    color: Colors.primaryColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: textOfWidth(4),
  },
});
