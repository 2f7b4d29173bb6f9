/*
 * Lays out a titled card around the fields it is given, with the search button beneath. It keeps
 * no state; checking the fields and building the query is left to the tab that uses it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';

interface Props {
  title: string;
  /**
   * Gets no arguments, so the tab must read its own current values when this is called.
   */
  onSearch: () => void;
  children: ReactNode;
}

/** The fields that say what to look for, and the button that looks for it. */
export const SearchCard = ({ title, onSearch, children }: Props) => (
  <View style={styles.form}>
    <Card style={styles.card}>
      <Heading style={styles.title}>{title}</Heading>
      {children}
    </Card>
    <Button title={translate('search')} onPress={onSearch} />
  </View>
);

const styles = StyleSheet.create({
  form: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { padding: Dimensions.paddingDefault },
  title: { marginBottom: Dimensions.paddingSmall },
});
