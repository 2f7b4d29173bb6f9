import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PageModule } from '@/core/records/content';
import { Module } from './Module';
import type { Modules, PageProps } from './moduleProps';

export interface PageSlotsProps {
  slots: readonly PageModule[];
  /** How many of the slots show already; without it all do. */
  end?: number;
  navigation?: AnyNavigation;
  route?: object;
  /** What the page hands to a module beyond the common properties. */
  propsOf?: (code: keyof Modules) => PageProps | undefined;
  /** The module that takes the room which the others leave, and never less than half. */
  filling?: PageModule;
  onLayout?: (slot: PageModule, event: LayoutChangeEvent) => void;
  /** Told the code of each module with posts that has come. */
  onSettled?: (code: string) => void;
}

/** The modules of a content page, one below the other. */
export function PageSlots({
  slots,
  end = slots.length,
  navigation,
  route,
  propsOf,
  filling,
  onLayout,
  onSettled,
}: PageSlotsProps) {
  return slots.map((slot, place) => (
    <Module
      // Only one of the backends has names for the slots, and a module may stand in several.
      key={`${slot.moduleId} ${slot.pageModuleId ?? slot.pageModuleIndex}`}
      module={slot}
      isAlone={slots.length === 1}
      isNext={place >= end}
      navigation={navigation}
      route={route}
      extra={propsOf?.(slot.moduleTitleCode as keyof Modules)}
      containerStyle={filling && (slot === filling ? styles.filling : styles.beside)}
      onLayout={onLayout && ((event) => onLayout(slot, event))}
      onSettled={onSettled}
    />
  ));
}

const styles = StyleSheet.create({
  filling: { flex: 1, minHeight: '50%' },
  beside: { flexShrink: 1, overflow: 'hidden' },
});
