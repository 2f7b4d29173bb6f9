import { useDeferredValue } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import type { PageModule } from '@/app/core/records/content';
import { Module } from './Module';

/** The page answers with as many; what lies below the edge of the screen follows. */
const AT_ONCE = 3;

interface Props {
  slots: readonly PageModule[];
  navigation?: AnyNavigation;
  route?: object;
  /** What the page hands to a module beyond the common properties. */
  propsOf?: (code: string) => object | undefined;
  styleOf?: (position: number) => StyleProp<ViewStyle>;
  onLayout?: (position: number, event: LayoutChangeEvent) => void;
}

/** The modules of a content page, one below the other. */
export function PageSlots({ slots, navigation, route, propsOf, styleOf, onLayout }: Props) {
  const count = useDeferredValue(slots.length, AT_ONCE);
  return slots
    .slice(0, count)
    .map((slot, position) => (
      <Module
        key={`${slot.moduleId}${slot.pageModuleId}`}
        module={slot}
        isAlone={slots.length === 1}
        navigation={navigation}
        route={route}
        extra={propsOf?.(slot.moduleTitleCode)}
        containerStyle={styleOf?.(position)}
        onLayout={onLayout && ((event) => onLayout(position, event))}
      />
    ));
}
