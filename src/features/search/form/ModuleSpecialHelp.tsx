import { useState } from 'react';
import { Pressable, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { getParam } from '@/app/core/facade';
import type { Article } from '@/app/core/records/content';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfHeight, percentOfWidth, screen } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { fetchArticle } from '@/state/main/articles';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { ButtonIconText } from '@/ui/buttons/ButtonIconText';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { Modal } from '@/ui/sheets/Modal';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';

interface Props {
  title: string;
  styleContain?: StyleProp<ViewStyle>;
}

/** A link to what the airline does for travellers who need help. */
export function ModuleSpecialHelp({ title, styleContain }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const [article, setArticle] = useState<Article>();
  const close = () => setIsOpen(false);

  async function open() {
    setIsOpen(true);
    const articleId = getParam('RequestSpecialHelp')?.articleId;
    if (articleId === undefined) return;
    setIsLoading(true);
    try {
      setArticle(await fetchArticle(articleId));
    } catch (error) {
      // An article that came before stays.
      console.error(error);
    }
    setIsLoading(false);
  }

  return (
    <>
      <PressableArea accessibilityRole="link" onPress={open} style={[styles.link, styleContain]}>
        <Icon name="exclamation-solid" size={percentOfWidth(4)} color={Colors.primaryColor} />
        <AppText style={styles.title}>{title}</AppText>
      </PressableArea>
      <Modal isOpen={isOpen} position="center" pressOutSideClose onRequestClose={close}>
        {isLoading ? (
          <ActivityIndicator backgroundColor="transparent" />
        ) : (
          // Keeps taps on the article from counting as taps outside.
          <Pressable accessible={false} tabIndex={-1} style={styles.window}>
            <HeaderBottomSheet title={title} hasCloseButton onPress={close} />
            {article && (
              <>
                <ScrollView contentContainerStyle={styles.body}>
                  <HtmlText
                    html={article.articleLanguages[0]?.articleLanguageContent ?? ''}
                    contentWidth={TEXT_WIDTH}
                  />
                </ScrollView>
                <ButtonIconText
                  icon={{ name: 'close' }}
                  title={translate('close')}
                  onPress={close}
                  styleContainer={styles.button}
                />
              </>
            )}
          </Pressable>
        )}
      </Modal>
    </>
  );
}

const WINDOW_WIDTH = screen.width * 0.92;
const TEXT_WIDTH = WINDOW_WIDTH - 2 * Dimensions.paddingMedium;

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(1.5), minHeight: 44 },
  title: { color: Colors.primaryColor, fontSize: percentOfWidth(3.7), textDecorationLine: 'underline' },
  window: {
    width: WINDOW_WIDTH,
    maxHeight: percentOfHeight(80),
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  button: { alignSelf: 'center', marginBottom: Dimensions.paddingMedium },
  body: { paddingHorizontal: Dimensions.paddingMedium, paddingVertical: Dimensions.paddingDefault },
});
