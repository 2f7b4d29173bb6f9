import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import type { PageModule } from '@/app/core/records/content';
import { Module } from './Module';
import type { Modules, PageProps } from './moduleProps';

export interface PageSlotsProps {
  slots: readonly PageModule[];
  /** How many of them show already. */
  end?: number;
  navigation?: AnyNavigation;
  route?: object;
  /** What the page hands to a module beyond the common properties. */
  propsOf?: (code: keyof Modules) => PageProps | undefined;
  /** Of each module's place. */
  style?: StyleProp<ViewStyle>;
  onLayout?: (slot: PageModule, event: LayoutChangeEvent) => void;
  /** Told the code of each module with posts that has come. */
  onArrive?: (code: string) => void;
}

/** The modules of a content page, one below the other. */
export function PageSlots({
  slots,
  end,
  navigation,
  route,
  propsOf,
  style,
  onLayout,
  onArrive,
}: PageSlotsProps) {
  return slots
    .slice(0, end)
    .map((slot) => (
      <Module
        key={`${slot.moduleId}${slot.pageModuleId}`}
        module={slot}
        isAlone={slots.length === 1}
        navigation={navigation}
        route={route}
        extra={propsOf?.(slot.moduleTitleCode as keyof Modules)}
        containerStyle={style}
        onLayout={onLayout && ((event) => onLayout(slot, event))}
        onArrive={onArrive}
      />
    ));
}
