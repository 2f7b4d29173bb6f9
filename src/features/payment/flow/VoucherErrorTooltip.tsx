/*
 * Shows an error bubble that calls dismiss when it is pressed or its time is up. It has no state
 * and doesn't hide itself, so the parent has to stop rendering it.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';

interface Props {
  message: string;
  /** In seconds. */
  time: number;
  /** It has been read, or has been there long enough. */
  dismiss: () => void;
}

/** Says below the code why the voucher was refused. */
export function VoucherErrorTooltip({ message, time, dismiss }: Props) {
  // Calls the dismiss of the latest render, so a parent may pass a new function each time without
  // restarting the timer.
  const timeOut = useEffectEvent(dismiss);
  useEffect(() => {
    const timer = setTimeout(timeOut, time * 1000);
    // Stops the timer when the bubble is pressed away early, so that dismiss isn't called again
    // afterwards.
    return () => clearTimeout(timer);
  }, [time]);

  return (
    <PressableArea onPress={dismiss}>
      <View style={styles.triangle} />
      <View style={styles.box}>
        <AppText accessibilityRole="alert" style={styles.message}>
          {message}
        </AppText>
      </View>
    </PressableArea>
  );
}

/**
 * The triangle has no width of its own: its transparent side borders shape the bottom border into
 * an arrow 12 wide and 8 high.
 */
const styles = StyleSheet.create({
  triangle: {
    width: 0,
    marginLeft: 12,
    borderRightWidth: 6,
    borderBottomWidth: 8,
    borderLeftWidth: 6,
    borderRightColor: 'transparent',
    borderBottomColor: Colors.secondaryColor,
    borderLeftColor: 'transparent',
  },
  box: {
    padding: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.secondaryColor,
  },
  message: { fontFamily: Fonts.KoHo_Bold, color: Colors.textOnSecondary },
});
