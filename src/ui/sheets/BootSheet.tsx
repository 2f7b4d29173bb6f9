/*
 * Keeps the open state of a bottom sheet itself, so that callers open and close it through the ref
 * or through the functions handed to renderBase and renderContent. Every way of closing ends in
 * close, which hides the sheet and tells onClose. A second state holds the dialog that showModal
 * lays above the sheet; Popup draws it inside the sheet's Modal, so nothing of it is drawn before
 * the sheet has first opened.
 */
import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Dialog, ModalRequest } from '@/core/dialog';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ActivityIndicator } from '../ActivityIndicator';
import { Button } from '../buttons/Button';
import { cutOff, staysInSight } from '../inSight';
import { useKeyboardShown } from '../useKeyboardShown';
import { busy, WhileLoading } from '../WhileLoading';
import { HeaderBottomSheet } from './HeaderBottomSheet';
import { Modal } from './Modal';
import { Popup } from './Popup';

type Close = (value?: unknown) => void;

export interface BootSheetHandle {
  open: () => void;
  close: Close;
  /** A dialog above the sheet. Its buttons only close it. */
  showModal: (request: ModalRequest) => void;
}

interface Props {
  ref?: Ref<BootSheetHandle>;
  /** What opens the sheet, drawn in place. */
  renderBase?: (open: () => void, close: Close) => ReactNode;
  /** The body, built anew at each opening. */
  renderContent?: (close: Close) => ReactNode;
  title?: string;
  hasCloseButton?: boolean;
  showBtn?: boolean;
  titleBtn?: string;
  onPressButton?: () => void;
  /** Whether the button also closes the sheet. */
  isCloseOnPress?: boolean;
  hiddenButtonWhenKeyboardShow?: boolean;
  /**
   * Told how the sheet was closed: true for the close icon and the back button, else what the body passed.
   * A further call with true follows when the sheet has gone.
   */
  onClose?: Close;
  /** As high as the screen. */
  coverScreen?: boolean;
  backgroundColor?: ColorValue;
  loading?: boolean;
  container?: StyleProp<ViewStyle>;
}

/**
 * Popup needs a status from the first drawing on, so the state starts with a closed dialog instead
 * of none.
 */
const NO_DIALOG: Dialog = { status: false };

/** A sheet that comes up from the bottom edge. */
export function BootSheet({
  ref,
  renderBase,
  renderContent,
  title,
  hasCloseButton = true,
  showBtn = true,
  titleBtn,
  onPressButton,
  isCloseOnPress = true,
  hiddenButtonWhenKeyboardShow = false,
  onClose,
  coverScreen = false,
  backgroundColor = Colors.defaultBackground,
  loading = false,
  container,
}: Props) {
  const insets = useSafeAreaInsets();
  const [show, setShow] = useState(false);
  const [dialog, setDialog] = useState(NO_DIALOG);
  const isTyping = useKeyboardShown();

  const open = () => setShow(true);
  // Doesn't check whether the sheet is still open, so onClose must bear repeated calls. After the
  // action button it hears undefined at once, and true when Modal reports the end of hiding
  // through onRequestClose.
  const close: Close = (value) => {
    setShow(false);
    onClose?.(value);
  };
  const dismiss = () => close(true);
  // The texts stay while the dialog fades out.
  const closeDialog = () => setDialog((shown) => ({ ...shown, status: false }));

  // Without a list of dependencies the handle is made anew at each drawing, so its close calls the
  // current onClose and not that of the first drawing.
  useImperativeHandle(ref, () => ({
    open,
    close,
    // A status of false is kept, since ?? replaces only null and undefined. Icon, colour and
    // content use ||, so an empty string gets the default, too.
    showModal: (request) =>
      setDialog({
        ...request,
        status: request.status ?? true,
        icon: request.icon || 'exclamation-solid',
        colorIcon: request.colorIcon || Colors.firstGradientColor,
        content: request.content || translate('error_try_again'),
      }),
  }));

  // The caller's action runs before onClose hears of the closing. With isCloseOnPress off the
  // sheet stays open until somebody calls close.
  function pressButton() {
    onPressButton?.();
    if (isCloseOnPress) close();
  }

  // The body is mounted only while show is true: its state is lost as soon as the sheet starts to
  // close, not when it has gone. In the styles of the panel wholeScreen comes last, so its 100 %
  // replaces the usual limit of 92 %.
  return (
    <View style={container}>
      {renderBase?.(open, close)}
      <Modal name={title} isOpen={show} position="bottom" onRequestClose={dismiss}>
        <View style={[styles.panel, coverScreen && [styles.wholeScreen, { paddingTop: insets.top }]]}>
          <HeaderBottomSheet title={title} hasCloseButton={hasCloseButton} onPress={dismiss} />
          <View style={[styles.body, { backgroundColor, paddingBottom: insets.bottom }]}>
            <View style={styles.content}>
              {show && <WhileLoading meanwhile={busy}>{renderContent?.(close)}</WhileLoading>}
            </View>
            {showBtn && !(hiddenButtonWhenKeyboardShow && isTyping) && (
              <View style={[styles.action, { backgroundColor }]}>
                <Button title={titleBtn} onPress={pressButton} />
              </View>
            )}
          </View>
          {loading && <ActivityIndicator />}
          <Popup
            status={dialog.status}
            modal={dialog}
            actionLeft={closeDialog}
            actionRight={closeDialog}
            onRequestClose={closeDialog}
          />
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { width: '100%', maxHeight: '92%', ...cutOff },
  wholeScreen: { height: '100%', maxHeight: '100%' },
  body: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
  content: { flexGrow: 1, flexShrink: 1, width: '100%', alignItems: 'center' },
  action: { alignSelf: 'stretch', padding: Dimensions.paddingDefault, ...staysInSight },
});
