/*
 * Shows the posts of one topic as an accordion, with each title as a question and each description
 * as its answer. It requests nothing: posts and heading come with the route's parameters, while
 * the open sections are local state that the accordion reports back through `onChange`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { SectionTitle } from '@/features/content/modules/SectionTitle';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Accordion } from '@/ui/Accordion';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

/**
 * Both fields are optional, as the page can also be opened without parameters; it then has an
 * empty heading and no sections.
 */
export interface FaqDetailParams {
  content?: readonly ModulePost[];
  headerTitle?: string;
}

/** The questions of one topic, each with its answer below. */
export function ListDetailFAQ({ route }: Pick<ModuleProps, 'route'>) {
  // The initialiser runs only on mounting, so parameters that change later aren't taken over while
  // the component stays mounted. A missing route, missing parameters and missing fields all end in
  // the defaults.
  const [{ content = [], headerTitle = '' }] = useState<FaqDetailParams>(() => route?.params ?? {});
  // Empty at first, so every answer starts closed. It is a list because `expandMultiple` lets
  // several sections be open at once.
  const [open, setOpen] = useState<readonly number[]>([]);
  // Sections are keyed by article id, whereas the visible number is the position plus one, so the
  // first question is number 1.
  return (
    <View>
      <SectionTitle title={headerTitle} />
      <Accordion
        sections={content}
        activeSections={open}
        onChange={setOpen}
        expandMultiple
        keyExtractor={({ articleId }) => String(articleId)}
        containerStyle={styles.list}
        sectionContainerStyle={styles.section}
        renderHeader={({ article }, position, isOpen) => (
          <View style={[styles.header, isOpen && styles.openHeader]}>
            <AppText style={styles.number}>{position + 1}</AppText>
            <AppText style={styles.question}>{article.articleLanguages[0]?.articleLanguageTitle}</AppText>
            <Icon name={isOpen ? 'down_coll' : 'cheveron-right'} size={14} color={Colors.gray} />
          </View>
        )}
        renderContent={({ article }) => (
          <AppText style={styles.answer}>{article.articleLanguages[0]?.articleLanguageDescription}</AppText>
        )}
      />
    </View>
  );
}

/**
 * The hidden overflow clips the grey background of an open header to the rounded corners of the
 * list. Headers have a minimum height rather than a fixed one, so a long question can wrap and
 * make its row grow.
 */
const styles = StyleSheet.create({
  list: {
    marginHorizontal: Dimensions.paddingDefault,
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
  },
  section: { borderBottomWidth: 1, borderBottomColor: Colors.separator },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    minHeight: 56,
    padding: Dimensions.paddingDefault,
  },
  openHeader: { backgroundColor: '#f1f1f1' },
  number: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  question: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  answer: { padding: Dimensions.paddingDefault, lineHeight: Dimensions.textNormal * 1.5 },
});
