/*
 * Draws an underlined link, with an icon before it, that opens the article set in the parameter
 * RequestSpecialHelp under the given title.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { getParam } from '@/core/facade';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { showParameterArticle } from '@/features/common/showArticle';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  styleContain?: StyleProp<ViewStyle>;
}

/** A link to what the airline does for travellers who need help, if it says so anywhere. */
export function ModuleSpecialHelp({ title, styleContain }: Props) {
  // Undefined alone hides the link, whether the parameter or its articleId is missing; an id of 0
  // would still show it. The press handler names the same parameter, so the two have to change
  // together.
  if (getParam('RequestSpecialHelp')?.articleId === undefined) return null;
  return (
    <PressableArea
      accessibilityRole="link"
      onPress={() => void showParameterArticle('RequestSpecialHelp', title)}
      style={[styles.link, styleContain]}
    >
      <Icon name="exclamation-solid" size={percentOfWidth(4)} color={Colors.primaryColor} />
      <AppText style={styles.title}>{title}</AppText>
    </PressableArea>
  );
}

/**
 * The minimum height keeps the area to press large although the text is small.
 */
const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(1.5), minHeight: 44 },
  title: { color: Colors.primaryColor, fontSize: textOfWidth(3.7), textDecorationLine: 'underline' },
});
