/*
 * Draws one message of the inbox as a pressable card with title, picture, text and time. The card
 * keeps no state of its own: its owner says whether the message is read and is told through onRead
 * when that changes. A press first settles the read mark and then hands the link to
 * openNotification, so the mark is set before the screen may change.
 */
import { StyleSheet, View } from 'react-native';
import { dayjs } from '@/core/dates';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PushNotification } from '@/core/records/notifications';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { useAppDispatch } from '@/state/hooks';
import { viewNotification } from '@/state/system/actions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';
import { openNotification } from './openNotification';

interface Props {
  notification: PushNotification;
  /** Whether the message was read, also here and now, before the backend has heard of it. */
  isRead: boolean;
  /**
   * Called on a press only while isRead is false; the owner has to pass isRead as true afterwards,
   * or the next press reports the message again.
   */
  onRead: () => void;
  /**
   * Handed on to openNotification, which also uses it for the way back to the inbox.
   */
  navigation?: AnyNavigation;
}

/** One message. Pressing it marks it as read and follows its link. */
export function NotificationCard({ notification, isRead, onRead, navigation }: Props) {
  const dispatch = useAppDispatch();
  // Only the first content entry is drawn; a notification whose first entry has no content draws
  // nothing.
  const [message] = notification.contentMessages;
  if (!message?.content) return null;

  function open() {
    if (!isRead) {
      dispatch(viewNotification(notification));
      onRead();
    }
    // Runs for messages already read too, so their links can be followed again.
    if (message?.url) openNotification(message.url, navigation);
  }

  // The label joins what applies: an unread message titled "Delay" is announced as the translated
  // word for unread, then ": Delay", a read one as "Delay" alone. The HTML is narrower than the
  // screen by four paddings: the list's and the card's, on both sides.
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={[!isRead && translate('unread'), message.title || message.content]
        .filter(Boolean)
        .join(': ')}
      onPress={open}
    >
      <Card style={styles.card}>
        <View style={styles.heading}>
          <AppText numberOfLines={3} style={styles.title}>
            {message.title}
          </AppText>
          {!isRead && <View style={styles.dot} />}
        </View>
        {message.thumbnail && (
          <NetworkImage source={{ uri: message.thumbnail }} resizeMode="contain" style={styles.picture} />
        )}
        <HtmlText
          html={message.contentHTML || message.content}
          contentWidth={percentOfWidth(100) - 4 * Dimensions.paddingDefault}
          ignoresSizes
        />
        <AppText style={styles.time}>{dayjs(notification.createdAt).format('HH:mm')}</AppText>
      </Card>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: Dimensions.paddingDefault },
  heading: { flexDirection: 'row', gap: 8 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  dot: { width: 8, height: 8, marginTop: 4, borderRadius: 4, backgroundColor: Colors.dangerous },
  picture: { width: '100%', aspectRatio: 2.3, borderRadius: Dimensions.borderRadius },
  time: { textAlign: 'right', fontSize: Dimensions.textSmall, color: Colors.gray },
});
