import { StyleSheet, View, type ViewProps } from 'react-native';

/** Its children stand side by side, centred across. */
export function Row({ style, ...props }: Pick<ViewProps, 'style' | 'onLayout' | 'children'>) {
  return <View {...props} style={[styles.row, style]} />;
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
