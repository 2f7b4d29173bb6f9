import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import type { PageModule } from '@/app/core/records/content';
import { Module } from './Module';

export interface PageSlotsProps {
  slots: readonly PageModule[];
  navigation?: AnyNavigation;
  route?: object;
  /** What the page hands to a module beyond the common properties. */
  propsOf?: (code: string) => object | undefined;
  /** Of each module's place. */
  style?: StyleProp<ViewStyle>;
  onLayout?: (slot: PageModule, event: LayoutChangeEvent) => void;
}

/** The modules of a content page, one below the other. */
export function PageSlots({ slots, navigation, route, propsOf, style, onLayout }: PageSlotsProps) {
  return slots.map((slot) => (
    <Module
      key={`${slot.moduleId}${slot.pageModuleId}`}
      module={slot}
      isAlone={slots.length === 1}
      navigation={navigation}
      route={route}
      extra={propsOf?.(slot.moduleTitleCode)}
      containerStyle={style}
      onLayout={onLayout && ((event) => onLayout(slot, event))}
    />
  ));
}
