import { StyleSheet, View } from 'react-native';
import { lazily } from '@/core/lazily';
import { WhileLoading } from '../WhileLoading';

/** All flags in a script of their own: several areas have phone fields, and home has none. */
const FlagPicture = lazily(() => import('./FlagPicture'), 'FlagPicture');

export const Flag = ({ iso2 }: { iso2: string }) => (
  <View style={styles.flag}>
    <WhileLoading isOrnament>
      <FlagPicture iso2={iso2} />
    </WhileLoading>
  </View>
);

const styles = StyleSheet.create({ flag: { width: 24, height: 18 } });
