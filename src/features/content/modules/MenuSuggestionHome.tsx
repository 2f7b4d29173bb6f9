/*
 * Builds a two-level menu from posts and their child posts on top of Accordion. The positions of
 * the unfolded entries live in this component and are passed down, and Accordion reports changes
 * back through onChange. Both levels share the same row content and end in onPressUrl, a child by
 * its own press and a top entry through onPressItem.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Accordion } from '@/ui/Accordion';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { LineDash } from '@/ui/pictures/LineDash';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * Returns a fragment so that the icon and the title become direct children of the caller's row;
 * the row's gap and the title's flex depend on that. The title takes the free width and so pushes
 * the arrow of a header to the far edge.
 */
function Entry({ post }: { post: ModulePost }) {
  // The double negation below turns an empty icon string into false. A bare string outside a text
  // component is an error in React Native.
  const { articleIcon, articleLanguages } = post.article;
  return (
    <>
      {!!articleIcon && (
        <NetworkImage source={{ uri: articleIcon }} resizeMode="contain" style={styles.icon} />
      )}
      <AppText numberOfLines={1} style={styles.title}>
        {articleLanguages[0]?.articleLanguageTitle}
      </AppText>
    </>
  );
}

/** A menu on dark ground whose entries unfold, one at a time. */
export function MenuSuggestionHome({ data, onPressUrl }: ModuleProps) {
  // Holds positions in data, not article ids, so after a reordering the same places stay open
  // rather than the same entries. Starts with all entries folded.
  const [open, setOpen] = useState<readonly number[]>([]);
  // Has to stay below useState: hooks must run in the same order on each render, even when there
  // is nothing to show.
  if (!data.length) return null;
  return (
    <Accordion
      sections={data}
      activeSections={open}
      keyExtractor={({ articleId }) => String(articleId)}
      onChange={setOpen}
      // An entry without any below it is a link of its own.
      onPressItem={(index) => data[index] && onPressUrl(data[index])}
      containerStyle={styles.menu}
      renderHeader={(post, _, isOpen) => (
        <View style={styles.row}>
          <Entry post={post} />
          {!!post.modulePostChild.length && (
            <Icon name={isOpen ? 'up_coll' : 'down_coll'} size={12} color={Colors.txtMainColorWhite} />
          )}
        </View>
      )}
      renderContent={({ modulePostChild = [] }) =>
        modulePostChild.length > 0 &&
        modulePostChild.map((child) => (
          <PressableArea
            key={child.articleId}
            accessibilityRole="link"
            onPress={() => onPressUrl(child)}
            style={[styles.row, styles.child]}
          >
            <Entry post={child} />
          </PressableArea>
        ))
      }
      renderSeparator={() => <LineDash widthDash={percentOfWidth(2)} heightDash={0.5} />}
    />
  );
}

const styles = StyleSheet.create({
  menu: {
    alignSelf: 'center',
    width: percentOfWidth(92),
    paddingHorizontal: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.secondaryColor,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  child: { paddingLeft: percentOfWidth(6) },
  icon: { width: percentOfWidth(4.8), height: percentOfWidth(4.8) },
  title: { flex: 1, color: Colors.txtMainColorWhite },
});
