/*
 * Shows the stored notifications in sections and loads them from the backend. Messages come from
 * the store, while the component itself keeps the requested limit and the identifiers read during
 * this visit. Coming into view, pulling down, retrying and reaching the end all go through
 * refresh, which asks for the first page with the current limit. Reaching the end raises that
 * limit first.
 */
import { sumBy } from 'es-toolkit';
import { useRef, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { main } from '@/core/device';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { useWhileSeen } from '@/core/useWhileSeen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import { getNotifications } from '@/state/system/actions';
import { useLoading } from '@/state/useLoading';
import { Loaded } from '@/ui/Loaded';
import { Icon } from '@/ui/pictures/Icon';
import { RefreshControl } from '@/ui/RefreshControl';
import { AppText } from '@/ui/text/AppText';
import { NotificationCard } from './NotificationCard';

/**
 * The first limit; readOn doubles it, so requests ask for 15, 30, 60 messages and so on.
 */
const PAGE = 15;

const NothingYet = () => (
  <View style={styles.empty}>
    <Icon name="notifi_active" size={percentOfWidth(20)} color="#C2C2C2" />
    <AppText style={styles.emptyText}>{translate('no_notification')}</AppText>
  </View>
);

/** What the airline has written to this traveller, by day. */
export function NotificationList({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const sections = useAppSelector(({ system }) => system.notifications);
  // Identifiers pressed here. Each press puts a new Set in place, because React would skip drawing
  // again if the same one were changed.
  const [read, setRead] = useState<ReadonlySet<string>>(new Set());
  const { load, isLoading, hasLoaded, hasFailed } = useLoading();
  /** How many messages to ask for. The older backend gives no more than that. */
  const limit = useRef(PAGE);
  // The number of messages when the limit last grew. It is a ref, as a change to it needs no
  // drawing.
  const countBefore = useRef(0);
  // The page stays 1 and the limit grows, so a longer request covers the earlier messages again.
  const refresh = () =>
    void load(getNotifications({ page: 1, limit: limit.current, playerId: main.playerId }));
  useWhileSeen(refresh);

  function readOn() {
    const count = sumBy(sections, ({ data }) => data.length);
    // An unchanged count means that the larger limit brought nothing new. With 15 messages the
    // first call notes 15 and asks for 30; if 15 come back, the next call stops here. An empty
    // list equals the initial 0 and asks for nothing.
    if (App.serverlessEnabled || isLoading || count === countBefore.current) return;
    countBefore.current = count;
    // Has to come before refresh, which reads the limit at the moment it is called.
    limit.current *= 2;
    refresh();
  }

  // A message counts as read by its stored status 1 or by a press during this visit, so its dot
  // goes without waiting for another load.
  return (
    <Loaded
      // Before an answer has come, no messages doesn't mean that there are none.
      data={sections.length || hasLoaded ? sections : undefined}
      problem={hasFailed && translate('not_loaded')}
      onRetry={refresh}
    >
      {(sections) => (
        <SectionList
          sections={sections}
          keyExtractor={({ notificationId }) => notificationId}
          onEndReached={readOn}
          refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
          stickySectionHeadersEnabled={false}
          contentContainerStyle={styles.list}
          renderSectionHeader={({ section }) => (
            <AppText accessibilityRole="header" style={styles.day}>
              {section.title}
            </AppText>
          )}
          renderItem={({ item }) => (
            <View style={styles.item}>
              <NotificationCard
                notification={item}
                isRead={item.status === 1 || read.has(item.notificationId)}
                onRead={() => setRead((before) => new Set(before).add(item.notificationId))}
                navigation={navigation}
              />
            </View>
          )}
          ListEmptyComponent={NothingYet}
        />
      )}
    </Loaded>
  );
}

/**
 * The empty state has a height of its own, so its icon and text stand near the middle of the page
 * instead of at the top.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingHorizontal: Dimensions.paddingDefault, paddingBottom: percentOfHeight(3) },
  day: { paddingTop: 24, paddingBottom: 12, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  item: { paddingBottom: Dimensions.paddingDefault },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 16, height: percentOfHeight(70) },
  emptyText: { color: Colors.gray },
});
