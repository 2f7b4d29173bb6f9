/*
 * Draws a scrolling list of sections, each a pressable header above its content, with an optional
 * separator after it. Which ones are open isn't kept here: a press goes through toggleSection, the
 * result goes to the owner by onChange, and the list changes once the owner passes new
 * activeSections. Content is rendered for closed sections too, and only hidden by style.
 */
import type { ReactNode } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ActivityIndicator } from './ActivityIndicator';
import { PressableArea } from './buttons/PressableArea';
import { toggleSection } from './openSections';

type DrawSection<Section> = (
  section: Section,
  index: number,
  isActive: boolean,
  sections: readonly Section[],
) => ReactNode;

interface Props<Section> {
  sections: readonly Section[];
  /** Positions of the open sections; the owner keeps them. */
  activeSections: readonly number[];
  onChange: (activeSections: number[]) => void;
  renderHeader: DrawSection<Section>;
  renderContent: DrawSection<Section>;
  renderSeparator?: DrawSection<Section>;
  /** Opening a section leaves the others open. */
  expandMultiple?: boolean;
  /** Pressed, but without content to open. */
  onPressItem?: (index: number) => void;
  /**
   * Measures header and content together, without the separator, and again when opening or closing
   * changes the height.
   */
  onLayoutItem?: (event: LayoutChangeEvent & { index: number }) => void;
  /**
   * Keys keep the state of a content with its section when the order changes, but activeSections
   * holds positions: with [1], whatever comes second is open.
   */
  keyExtractor?: (section: Section, index: number) => string;
  disabled?: boolean;
  refreshing?: boolean;
  sectionContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Sections that open and close. What stands in a closed one keeps its state. */
export function Accordion<Section>({
  sections,
  activeSections,
  onChange,
  renderHeader,
  renderContent,
  renderSeparator,
  expandMultiple,
  onPressItem,
  onLayoutItem,
  keyExtractor = (_, index) => String(index),
  disabled,
  refreshing,
  sectionContainerStyle,
  containerStyle,
  testID,
}: Props<Section>) {
  function press(index: number, hasContent: boolean) {
    // A section without content tells onPressItem first, and onChange is still called after it.
    if (!hasContent) onPressItem?.(index);
    onChange(toggleSection(activeSections, index, expandMultiple));
  }

  return (
    <View style={containerStyle} testID={testID}>
      <ScrollView keyboardShouldPersistTaps="always">
        {sections.map((section, index) => {
          const isActive = activeSections.includes(index);
          // Anything falsy, such as null, means there is nothing to open, and aria-expanded is
          // left out. An element counts as content even if its component draws nothing.
          const content = renderContent(section, index, isActive, sections);
          return (
            <View key={keyExtractor(section, index)}>
              <View
                onLayout={onLayoutItem && ((event) => onLayoutItem({ ...event, index }))}
                style={[styles.section, sectionContainerStyle]}
              >
                <PressableArea
                  android_ripple={null}
                  aria-expanded={content ? isActive : undefined}
                  disabled={disabled}
                  onPress={() => press(index, !!content)}
                >
                  {renderHeader(section, index, isActive, sections)}
                </PressableArea>
                <View style={!isActive && styles.closed}>{content}</View>
              </View>
              {renderSeparator?.(section, index, isActive, sections)}
            </View>
          );
        })}
      </ScrollView>
      {refreshing && <ActivityIndicator backgroundColor="#efefef" scale={0.6} />}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { overflow: 'hidden' },
  // Also takes what is inside out of reach of the keyboard and of screen readers.
  closed: { display: 'none' },
});
