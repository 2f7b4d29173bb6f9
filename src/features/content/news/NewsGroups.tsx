/*
 * Lays out a group of news posts under one title: the first post leads, and the rest follow as
 * rows below it or as tiles to scroll sideways. The title comes from the first post and is also
 * handed to openNews, so an opened article keeps the group's title in its header.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { SectionTitle } from '@/features/content/modules/SectionTitle';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Card } from '@/ui/Card';
import { NotFound } from '@/ui/NotFound';
import { LeadNews, NewsRow, NewsTile } from './NewsCards';
import { groupTitle, openNews } from './newsPost';

/** A lead article with others below it. The page says how many. */
export function NewGroupChildVertical({ data, sizeItem = data.length, onPressUrl }: ModuleProps) {
  // With five posts and a sizeItem of 3 this gives the lead and two rows. Without a sizeItem all
  // posts are shown, and a size of 0 leaves no lead, so nothing is drawn.
  const [lead, ...others] = data.slice(0, sizeItem);
  const title = groupTitle(data);
  if (!lead) return null;
  return (
    <View>
      <SectionTitle title={title} />
      <Card style={styles.card}>
        <LeadNews post={lead} onPress={() => openNews(lead, title, onPressUrl)} />
        {others.map((post) => (
          <NewsRow key={post.articleId} post={post} onPress={() => openNews(post, title, onPressUrl)} />
        ))}
      </Card>
    </View>
  );
}

/** A lead article with a row of others to scroll through. */
export function NewGroupChildHorizontal({ data, onPressUrl }: ModuleProps) {
  // Unlike the vertical group, this one takes no notice of sizeItem and puts all posts after the
  // first into the row.
  const [lead, ...others] = data;
  const title = groupTitle(data);
  if (!lead) return <NotFound />;
  return (
    <View>
      <SectionTitle title={title} />
      <Card style={styles.card}>
        <LeadNews post={lead} onPress={() => openNews(lead, title, onPressUrl)} />
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
          {others.map((post) => (
            <NewsTile key={post.articleId} post={post} onPress={() => openNews(post, title, onPressUrl)} />
          ))}
        </ScrollView>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, overflow: 'hidden' },
  tiles: { gap: 8, padding: Dimensions.paddingDefault, paddingTop: 0 },
});
