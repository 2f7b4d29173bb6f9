import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { PressableArea, type PressableAreaProps } from './buttons/PressableArea';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

interface Props extends Omit<PressableAreaProps, 'style' | 'children'> {
  /** A glyph's name, or a picture. */
  icon?: ReactNode;
  title?: string;
  /** Below the title. */
  note?: string;
  /** At the right end: a status, a value or a tick. */
  end?: ReactNode;
  /** Another page opens. */
  opensPage?: boolean;
  /** Not the first one in its card. */
  hasLine?: boolean;
}

/** One of several things on a card, pressable as a whole. */
export function ListRow({ icon, title, note, end, opensPage, hasLine, ...press }: Props) {
  const content = (
    <>
      {typeof icon === 'string' ? (
        <Icon name={icon} size={Dimensions.iconNormal} color={Colors.primaryColor} />
      ) : (
        icon
      )}
      <View style={styles.texts}>
        {!!title && <AppText isStrong>{title}</AppText>}
        {!!note && <AppText isDetail>{note}</AppText>}
      </View>
      {typeof end === 'string' ? <AppText isStrong>{end}</AppText> : end}
      {opensPage && <Icon name="cheveron-right" size={Dimensions.iconSmall} color={Colors.gray} />}
    </>
  );
  const style = [styles.row, hasLine && styles.line];
  if (!press.onPress) return <View style={style}>{content}</View>;
  return (
    <PressableArea {...press} style={style}>
      {content}
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    minHeight: 56,
    padding: Dimensions.paddingDefault,
  },
  line: { borderTopWidth: 1, borderTopColor: Colors.separator },
  texts: { flex: 1, gap: 4 },
});
