import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { forceElevationShadowStyle } from '@/core/theme/shadows';
import { PressableArea } from '../buttons/PressableArea';
import { HtmlText } from '../text/HtmlText';

interface Props {
  /** May carry markup. */
  message: string;
  /** Seconds until it goes by itself; it stays without. */
  time?: number;
  /** A new name starts the time anew. */
  name?: string;
  /** Told once when it has gone, by time or by a tap. */
  dismiss?: () => void;
  showTriangle?: boolean;
  containTooltip?: StyleProp<ViewStyle>;
}

/** A tip that floats above what stands around it. */
export function TooltipPaper({ message, time, name, dismiss, showTriangle, containTooltip }: Props) {
  const [isShown, setIsShown] = useState(true);
  const tellOwner = useEffectEvent(() => dismiss?.());

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new name starts the time anew
  useEffect(() => {
    if (!isShown) {
      tellOwner();
      return undefined;
    }
    if (time === undefined) return undefined;
    const timer = setTimeout(() => setIsShown(false), time * 1000);
    return () => clearTimeout(timer);
  }, [isShown, name, time]);

  if (!isShown) return null;
  return (
    <PressableArea onPress={() => setIsShown(false)} style={[styles.tip, containTooltip]}>
      {showTriangle && <View style={styles.triangle} />}
      <HtmlText html={message} tagsStyles={paragraphs} />
    </PressableArea>
  );
}

const paragraphs = { p: { margin: percentOfWidth(0.5), lineHeight: 22 } };

const styles = StyleSheet.create({
  // In no layer of its own: when one goes, Safari leaves what lay outside it on the screen.
  tip: {
    position: 'absolute',
    zIndex: 1000,
    top: percentOfHeight(9),
    left: percentOfWidth(7),
    maxWidth: percentOfWidth(86),
    padding: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
    ...forceElevationShadowStyle(5),
  },
  triangle: {
    position: 'absolute',
    top: -8,
    left: percentOfWidth(5),
    borderRightWidth: 6,
    borderBottomWidth: 8,
    borderLeftWidth: 6,
    borderRightColor: 'transparent',
    borderBottomColor: Colors.secondaryColor,
    borderLeftColor: 'transparent',
  },
});
