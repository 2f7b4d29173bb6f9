import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getActionsMain, getParam } from '@/app/core/facade';
import type { AnyNavigation } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { SearchFormLinkTab } from './SearchFormLinkTab';

const links = [
  { key: 'BuyServiceLink', title: 'intro_booking', share: 2 },
  { key: 'FastShippingLink', title: 'send_fast', share: 1 },
] as const;

const DEFAULT_COLORS = [Colors.primaryColor, Colors.secondaryColor];

/** The links above the form, as far as the airline has switched them on. */
export function SearchFormLinks({ navigation }: { navigation?: AnyNavigation }) {
  const [shown] = useState(() =>
    links.flatMap(({ key, ...link }) => {
      const parameter = getParam(key);
      const colors = parameter?.colors?.split(',').map((color) => color.trim());
      return String(parameter?.enable) === '1' ? [{ key, ...link, colors: colors ?? DEFAULT_COLORS }] : [];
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
          onPress={() => getActionsMain()?.getOnPressLinkByParamKey(key, navigation)()}
          style={{ flex: share }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', columnGap: Dimensions.paddingSmall } });
