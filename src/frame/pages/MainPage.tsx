import { StyleSheet, View } from 'react-native';
import { screen } from '@/core/theme/screen';
import { ContentPage, type ContentPageProps } from './ContentPage';

/** The steps of a booking draw their progress header themselves. */
const headers = { BookingHeader: null };

/** A screen whose content the airline lays out, with some room below. */
export const MainPage = ({ children, ...page }: Omit<ContentPageProps, 'headers'>) => (
  <ContentPage {...page} headers={headers}>
    <View style={styles.end} />
    {children}
  </ContentPage>
);

const styles = StyleSheet.create({ end: { height: 0.06 * screen.height } });
