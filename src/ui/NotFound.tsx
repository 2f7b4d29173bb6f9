/*
 * Fills the page with a large 404 and, in development builds only, the name of the page; an
 * explicit `name` wins over that of `route`.
 */
import { StyleSheet, View } from 'react-native';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { AppText } from './text/AppText';

/** Shown where a page should be that doesn't exist. Developers read which one. */
export function NotFound({ route, name = route?.name }: { route?: { name: string }; name?: string }) {
  return (
    <View style={styles.page}>
      <AppText style={styles.text}>{404}</AppText>
      {__DEV__ && <AppText>{name}</AppText>}
    </View>
  );
}

/**
 * The colour's last two hex digits are its opacity: 33 of ff, a fifth.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { color: '#33333333', fontFamily: Fonts.JambonoVN_Medium, fontSize: percentOfWidth(30) },
});
