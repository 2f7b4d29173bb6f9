/*
 * Shows a card whose title row hides or shows the children below it. The folded state lives here
 * but follows the `visible` prop when that changes, so what a press has set holds until the parent
 * passes a different value.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from './buttons/PressableArea';
import { Card } from './Card';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

interface Props {
  title: string;
  /** True folds the body away, at first and whenever it changes. */
  visible?: boolean;
  styleTitle?: StyleProp<TextStyle>;
  styleContainerHeader?: StyleProp<ViewStyle>;
  styleCollapse?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card whose body folds away under its title. */
export function CollapseView({
  title,
  visible = false,
  styleTitle,
  styleContainerHeader,
  styleCollapse,
  children,
}: Props) {
  const [collapsed, setCollapsed] = useState(visible);
  // The `visible` value last taken over; comparing with it tells a changed prop from a press.
  const [taken, setTaken] = useState(visible);
  // Setting state while rendering makes React render again at once, before the old state reaches
  // the screen. `taken` has to be set as well, or the condition would stay true and the renders
  // would never end.
  if (taken !== visible) {
    setTaken(visible);
    setCollapsed(visible);
  }

  // A folded body is hidden, not unmounted, so the children keep their state. `styles.closed`
  // comes after `styleCollapse`, so that a `display` given there can't keep the body open.
  return (
    <Card>
      <PressableArea
        android_ripple={null}
        aria-expanded={!collapsed}
        onPress={() => setCollapsed(!collapsed)}
        style={[styles.header, styleContainerHeader, collapsed && styles.closedHeader]}
      >
        <AppText style={[styles.title, styleTitle]}>{title}</AppText>
        <Icon
          name={collapsed ? 'arrow_drop_up' : 'arrow_drop_down'}
          size={percentOfWidth(6)}
          color={Colors.gray}
        />
      </PressableArea>
      <View style={[styleCollapse, collapsed && styles.closed]}>{children}</View>
    </Card>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: percentOfWidth(3),
    paddingVertical: percentOfHeight(1.2),
  },
  closedHeader: { borderRadius: percentOfWidth(2) },
  title: { flexShrink: 1, fontFamily: Fonts.KoHo_SemiBold },
  closed: { display: 'none' },
});
