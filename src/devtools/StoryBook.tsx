import { StyleSheet, View } from 'react-native';
import { StoryCatalogue } from './StoryCatalogue';

/** The catalogue as a page of the app. The system's way back leaves it. */
export const StoryBook = () => (
  <View style={styles.page}>
    <StoryCatalogue />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
