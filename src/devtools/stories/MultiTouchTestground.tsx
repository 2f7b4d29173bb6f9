import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { AppText } from '@/ui/text/AppText';

const buttons = ['Button 1', 'Button 2'];

/** Shows whether two controls feel a finger each at the same time. */
export function MultiTouchTestground() {
  const [held, setHeld] = useState<readonly string[]>([]);
  return (
    <View style={styles.ground}>
      {held.map((name) => (
        <AppText key={name}>{`${name} Clicked`}</AppText>
      ))}
      <View style={styles.row}>
        {buttons.map((name) => {
          const isHeld = held.includes(name);
          return (
            <View
              key={name}
              accessibilityRole="button"
              onTouchStart={() => setHeld((now) => [...now, name])}
              onTouchEnd={() => setHeld((now) => now.filter((other) => other !== name))}
              style={[styles.button, isHeld && styles.held]}
            >
              <AppText selectable={false}>{name}</AppText>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', justifyContent: 'flex-end', gap: 16, minHeight: 160 },
  row: { flexDirection: 'row', gap: 16 },
  button: {
    padding: 24,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.btnRipple.color,
  },
  held: { backgroundColor: Colors.primaryColor },
});
