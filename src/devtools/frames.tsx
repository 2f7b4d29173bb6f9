import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { Colors } from '@/core/theme/colors';
import { mockPaymentStore } from './mockPaymentStore';

export const CenteredStory = ({ children }: PropsWithChildren) => (
  <View style={styles.centred}>{children}</View>
);

/** The frame of stories with payment methods of their own, which no action changes. */
export const MockStoreStory = ({ children }: PropsWithChildren) => (
  <Provider store={mockPaymentStore}>{children}</Provider>
);

const styles = StyleSheet.create({
  centred: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.whiteColor,
  },
});
