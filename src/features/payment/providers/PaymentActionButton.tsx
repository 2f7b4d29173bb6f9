/*
 * Draws one button and, if it has a tip, shows that tip beside it for a limited time. The tip's
 * delay goes to a hook that runs two timers, and a press on the tip hides it early. The place
 * named in the tip picks an absolute position, worked out from the button's size, so the tip moves
 * nothing around it.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

/** Where a button's tip stands. Above or below the button it also says to which side the tip is wider. */
export type TipPlace = 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight' | 'left' | 'right';

interface Props {
  title: string;
  glyph: string;
  onPress: () => void;
  showTitle?: boolean;
  showIcon?: boolean;
  contentColor?: string;
  backgroundColor?: string;
  /** Explains the button for a while, once. */
  tip?: { text: string; place: TipPlace; afterMs: number };
}

const TIP_MS = 4500;

/**
 * Both timers count from the same moment: with afterMs 300 the tip comes at 300 ms and goes at
 * 4800 ms. The effect hangs on the number alone, so a new tip object with the same delay doesn't
 * start it again.
 */
function useTip(afterMs: number | undefined) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    // Compares with undefined, so a delay of 0 would still show the tip.
    if (afterMs === undefined) return undefined;
    const timers = [
      setTimeout(() => setShown(true), afterMs),
      setTimeout(() => setShown(false), afterMs + TIP_MS),
    ];
    // Clears both timers when the delay changes or the button goes away, so none of them sets
    // state afterwards.
    return () => timers.forEach(clearTimeout);
  }, [afterMs]);
  return [isShown, () => setShown(false)] as const;
}

/** A round button over a gateway's page. */
export function PaymentActionButton(props: Props) {
  const { title, glyph, onPress, showTitle, showIcon, tip } = props;
  const { contentColor: color = Colors.whiteColor, backgroundColor = Colors.primaryColor } = props;
  const [isTipShown, hideTip] = useTip(tip?.afterMs);
  return (
    <View>
      <PressableArea
        accessibilityLabel={title}
        onPress={onPress}
        style={[styles.button, { backgroundColor }]}
      >
        {showTitle && <AppText style={[styles.title, { color }]}>{title}</AppText>}
        {showIcon && <Icon name={glyph} size={18} color={color} />}
      </PressableArea>
      {tip && isTipShown && (
        <PressableArea onPress={hideTip} style={[styles.tip, tipPlaces[tip.place]]}>
          <AppText>{tip.text}</AppText>
        </PressableArea>
      )}
    </View>
  );
}

const GAP = 8;
const SIDE = 44;

/**
 * A tip above or below is 44 + 8 = 52 from the button's opposite edge, which leaves a gap of 8.
 * With right: 0 it lines up with the button's right edge and grows to the left, hence topLeft.
 */
const tipPlaces: Record<TipPlace, ViewStyle> = {
  topLeft: { bottom: SIDE + GAP, right: 0 },
  topRight: { bottom: SIDE + GAP, left: 0 },
  bottomLeft: { top: SIDE + GAP, right: 0 },
  bottomRight: { top: SIDE + GAP, left: 0 },
  left: { right: SIDE + GAP, top: 0 },
  right: { left: SIDE + GAP, top: 0 },
};

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: SIDE,
    height: SIDE,
    paddingHorizontal: 12,
    borderRadius: SIDE / 2,
    ...elevationShadowStyle(5),
  },
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textSmall },
  tip: {
    position: 'absolute',
    width: 180,
    padding: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
});
