import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { covered, getParam, showModal } from '@/app/core/facade';
import { ToastError } from '@/app/core/messages';
import { Colors } from '@/app/core/theme/colors';
import { percentOfWidth } from '@/app/core/theme/screen';
import { fetchArticle } from '@/state/main/articles';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  styleContain?: StyleProp<ViewStyle>;
}

/** A link to what the airline does for travellers who need help. */
export function ModuleSpecialHelp({ title, styleContain }: Props) {
  async function open() {
    const articleId = getParam('RequestSpecialHelp')?.articleId;
    if (articleId === undefined) return;
    try {
      const article = await covered(() => fetchArticle(articleId));
      const content = article?.articleLanguages[0]?.articleLanguageContent;
      showModal({ status: true, hideIcon: true, isHTML: true, isShowBtnRight: false, title, content });
    } catch (error) {
      ToastError(error);
    }
  }

  return (
    <PressableArea accessibilityRole="link" onPress={open} style={[styles.link, styleContain]}>
      <Icon name="exclamation-solid" size={percentOfWidth(4)} color={Colors.primaryColor} />
      <AppText style={styles.title}>{title}</AppText>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(1.5), minHeight: 44 },
  title: { color: Colors.primaryColor, fontSize: percentOfWidth(3.7), textDecorationLine: 'underline' },
});
