/*
 * Shows a dialog request inside `Modal`, either as a card of texts and buttons or, where the
 * request has an image, as a picture that may carry a link. The request passes through state
 * before it is drawn, so a change that comes while `status` is false doesn't reach the screen.
 * Presses go back to the owner through the callbacks, and nothing here closes the dialog by
 * itself: the owner has to turn `status` off.
 */
import { useId, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ModalRequest } from '@/core/dialog';
import { openLink } from '@/core/navigation/openLink';
import { pageAt } from '@/core/navigation/ownPages';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, screen } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { Button } from '../buttons/Button';
import { ButtonIcon } from '../buttons/ButtonIcon';
import { PressableArea } from '../buttons/PressableArea';
import { Icon } from '../pictures/Icon';
import { NetworkImage } from '../pictures/NetworkImage';
import { AppText } from '../text/AppText';
import { HtmlText } from '../text/HtmlText';
import { Link } from '../text/Link';
import { useTitleFocus } from '../useTitleFocus';
import { Modal } from './Modal';

interface Props {
  status: boolean;
  /**
   * Compared by identity: pass the same object for as long as the dialog is open, since a copy
   * with equal content counts as a new request.
   */
  modal: ModalRequest;
  actionLeft: () => void;
  actionRight: () => void;
  onRequestClose: () => void;
  coverScreen?: boolean;
}

/** Draws one dialog request. What its buttons do is up to the owner. */
export function Popup({ status, modal, actionLeft, actionRight, onRequestClose, coverScreen }: Props) {
  // While the card slides away it still says what it said.
  const [shown, setShown] = useState(modal);
  const [count, setCount] = useState(0);
  // Setting state while rendering makes React run this component again at once, before its
  // children; `shown` then equals `modal`, so it doesn't loop. The first request keeps the key 0,
  // and another object makes it 1, which mounts `Message` anew.
  if (status && shown !== modal) {
    setShown(modal);
    setCount(count + 1);
  }
  // Markup makes a poor name, so an HTML request without a title goes by a general word. An image
  // replaces the whole message: no button is drawn then, and neither action can be called.
  return (
    <Modal
      name={shown.title || (shown.isHTML ? translate('announcement') : shown.content)}
      isOpen={status}
      position="center"
      onRequestClose={onRequestClose}
      coverScreen={coverScreen}
    >
      {shown.image ? (
        <Picture modal={shown} onClose={onRequestClose} />
      ) : (
        // A key for each request, so that a dialog that follows another is read, too.
        <Message
          key={count}
          modal={shown}
          actionLeft={actionLeft}
          actionRight={actionRight}
          onRequestClose={onRequestClose}
        />
      )}
    </Modal>
  );
}

function Message({ modal, actionLeft, actionRight, onRequestClose }: Omit<Props, 'status' | 'coverScreen'>) {
  const { title, content } = modal;
  // Goes to the title or, without one, to plain content, so at most one text carries it.
  const { heading } = useTitleFocus();
  const id = useId();
  // A button is left out only if its flag is false; a missing one counts as true. The left button
  // has a word and a colour to fall back on, while the right one takes both from the request as
  // they are.
  return (
    <ScrollView
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={styles.scroll}
      contentContainerStyle={styles.panel}
    >
      {!modal.hideIcon && modal.icon && (
        <Icon name={modal.icon} size={percentOfWidth(7)} color={modal.colorIcon} style={styles.icon} />
      )}
      {!!title && (
        <AppText
          {...heading}
          aria-describedby={content ? id : undefined}
          accessibilityRole="header"
          style={styles.title}
        >
          {title}
        </AppText>
      )}
      {!!content &&
        (modal.isHTML ? (
          <View id={id} style={styles.html}>
            <HtmlText html={content} contentWidth={PANEL_WIDTH - 2 * Dimensions.paddingMedium} />
          </View>
        ) : (
          <AppText
            id={id}
            {...(!title && { ...heading, accessibilityRole: 'header' })}
            style={styles.content}
          >
            {content}
          </AppText>
        ))}
      <View style={styles.buttons}>
        {(modal.isShowBtnLeft ?? true) && (
          <Button
            title={modal.titleBtnLeft || translate('close')}
            onPress={actionLeft}
            styleContainer={[
              styles.button,
              { backgroundColor: modal.backgroundColorBtnLeft || Colors.cancellation },
            ]}
          />
        )}
        {(modal.isShowBtnRight ?? true) && (
          <Button
            title={modal.titleBtnRight}
            onPress={actionRight}
            styleContainer={[styles.button, { backgroundColor: modal.backgroundColorBtnRight }]}
          />
        )}
      </View>
      {modal.pressOutSideClose && (
        <Link text={translate('close')} onPress={onRequestClose} style={styles.close} />
      )}
    </ScrollView>
  );
}

function Picture({ modal, onClose }: { modal: ModalRequest; onClose: () => void }) {
  const { image, link, title, imageResolution = WHOLE_PANEL } = modal;
  return (
    <View style={[styles.picture, imageResolution]}>
      <PressableArea
        accessibilityRole={link ? 'link' : 'image'}
        accessibilityLabel={title || translate('announcement')}
        disabled={!link}
        onPress={() => {
          if (!link) return;
          // The dialog closes first if `pageAt` finds a page for the link; with any other link it
          // stays open.
          if (pageAt(link)) onClose();
          openLink(link, { isInApp: false });
        }}
        style={styles.fill}
      >
        <NetworkImage source={{ uri: image }} resizeMode={modal.resizeMode ?? 'cover'} style={styles.fill} />
      </PressableArea>
      <ButtonIcon
        accessibilityLabel={translate('close')}
        icon={{ name: 'close', size: percentOfWidth(4), color: Colors.txtMainColor }}
        disabled={!modal.pressOutSideClose}
        onPress={onClose}
        style={styles.closePicture}
      />
    </View>
  );
}

/**
 * On a screen 400 wide this is 320. HTML content gets that less the padding of both sides, so that
 * it fits inside the card.
 */
const PANEL_WIDTH = screen.width * 0.8;
const WHOLE_PANEL = { width: PANEL_WIDTH, height: PANEL_WIDTH };
const closeSize = percentOfWidth(7);

/**
 * `flexGrow: 0` keeps the scroll area as tall as its content, and only past 80 percent of the
 * height does it scroll. The negative margin of `close` lets the link reach into the padding below
 * it.
 */
const styles = StyleSheet.create({
  scroll: { flexGrow: 0, width: PANEL_WIDTH, maxHeight: percentOfHeight(80) },
  panel: {
    alignItems: 'center',
    paddingHorizontal: Dimensions.paddingMedium,
    paddingVertical: Dimensions.paddingMedium,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  icon: { marginBottom: percentOfHeight(1.5) },
  title: {
    marginBottom: percentOfHeight(1),
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
  content: {
    textAlign: 'center',
    lineHeight: Dimensions.textNormal * 1.5,
  },
  html: { alignSelf: 'stretch' },
  buttons: {
    flexDirection: 'row',
    gap: Dimensions.paddingDefault,
    alignSelf: 'stretch',
    marginTop: Dimensions.paddingMedium,
  },
  button: { flex: 1 },
  close: { justifyContent: 'center', minHeight: 44, marginBottom: -Dimensions.paddingDefault },
  picture: { overflow: 'hidden', borderRadius: Dimensions.borderRadius },
  fill: { width: '100%', height: '100%' },
  closePicture: {
    position: 'absolute',
    top: 20,
    right: 20,
    width: closeSize,
    height: closeSize,
    borderRadius: closeSize / 2,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
});
