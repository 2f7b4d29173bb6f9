import { type RefObject, useContext } from 'react';
import { Platform, type View } from 'react-native';
import { useWhileSeen } from '@/core/useWhileSeen';
import { ScrolledArea } from '@/frame/pages/ScrolledArea';
import { leadInto } from '@/ui/focusOrder';

/** How much above the box comes into view with it: what it is about. */
const ROOM_ABOVE = 240;

let show: (() => void) | undefined;

/** Leads to the box on the page in view that has to be ticked before anybody pays. */
export const showAcceptance = () => show?.();

export function useAcceptance(box: RefObject<View | null>): void {
  const area = useContext(ScrolledArea);
  useWhileSeen(() => {
    show = () => {
      // Whoever closes the message goes on there.
      if (Platform.OS === 'web' && box.current) leadInto(box.current as unknown as HTMLElement);
      // The types of a scroll view don't name `getInnerViewRef`.
      const scrolled = area?.current as unknown as { getInnerViewRef: () => View } | null;
      if (!scrolled) return;
      box.current?.measureLayout(scrolled.getInnerViewRef(), (_left, top) =>
        area?.current?.scrollTo({ y: Math.max(0, top - ROOM_ABOVE) }),
      );
    };
    return () => {
      show = undefined;
    };
  });
}
