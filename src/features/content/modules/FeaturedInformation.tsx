/*
 * Draws a fixed panel of figures with captions over a cloud picture, with no data from the page.
 * The texts come from the translation keys in the rows table, which also sets how the cells are
 * split into lines.
 */
import { Image, StyleSheet, View } from 'react-native';
import cloud from '@/assets/images/bg_cloud2.png';
import slogan from '@/assets/images/Slogan.png';
import { translate } from '@/core/texts/translation';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';

/**
 * Each inner array is one line on screen, and each pair is the translation key of the figure, then
 * that of its caption. The spelling has to match the translation tables, so leave it as it is. The
 * figure keys double as React keys: they must differ within a line, and the first ones between
 * lines. The const assertion keeps the pairs as tuples.
 */
const rows = [
  [
    ['fiffty_zezo', 'way_country'],
    ['four_double_zelo', 'everyday_flight'],
    ['six_thousands', 'friendlly_staff'],
  ],
  [
    ['two_hundred', 'modern_airplane'],
    ['seven_starts', 'safe_plane'],
  ],
] as const;

const FigureCell = ({ figure, caption }: { figure: string; caption: string }) => (
  <View style={styles.cell}>
    <AppText style={styles.figure}>{translate(figure)}</AppText>
    <AppText numberOfLines={3} style={styles.caption}>
      {translate(caption)}
    </AppText>
  </View>
);

/** Describes the airline in figures. */
export const FeaturedInformation = () => (
  <View>
    <Image source={cloud} resizeMode="cover" style={styles.cloud} />
    <Gradient
      colors={['#ffffff', '#ffffff', '#ffffff', '#ffffff', '#ffffff00']}
      angle={180}
      style={styles.panel}
    >
      <Image source={slogan} resizeMode="contain" style={styles.slogan} />
      {rows.map((cells) => (
        <View key={cells[0][0]} style={styles.row}>
          {cells.map(([figure, caption]) => (
            <FigureCell key={figure} figure={figure} caption={caption} />
          ))}
        </View>
      ))}
    </Gradient>
  </View>
);

/**
 * The cloud is out of the layout and 24 percent of the screen high; the panel starts at 10 percent
 * and, drawn later, covers the cloud's lower 14. Three cells take 3 × 26 = 78 percent of the width
 * plus two gaps of 16.
 */
const styles = StyleSheet.create({
  cloud: { position: 'absolute', top: 0, width: '100%', height: percentOfHeight(24) },
  panel: { alignItems: 'center', gap: 16, marginTop: percentOfHeight(10), paddingBottom: percentOfHeight(6) },
  slogan: { width: percentOfWidth(60), height: percentOfHeight(8) },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  cell: { alignItems: 'center', width: percentOfWidth(26) },
  figure: { color: '#Ec2029', fontFamily: Fonts.KoHo_Bold, fontSize: textOfWidth(7) },
  caption: { textAlign: 'center' },
});
