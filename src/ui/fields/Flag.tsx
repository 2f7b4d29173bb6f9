import { StyleSheet, View } from 'react-native';
import { lazily } from '@/core/lazily';
import { Arriving } from '../Arriving';

/** All flags in a script of their own: several areas have phone fields, and home has none. */
const FlagPicture = lazily(() => import('./FlagPicture'), 'FlagPicture');

export const Flag = ({ iso2 }: { iso2: string }) => (
  <View style={styles.flag}>
    <Arriving isOrnament>
      <FlagPicture iso2={iso2} />
    </Arriving>
  </View>
);

const styles = StyleSheet.create({ flag: { width: 24, height: 18 } });
