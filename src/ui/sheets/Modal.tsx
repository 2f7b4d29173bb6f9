import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { lazily } from '@/core/lazily';
import { LOWEST, screen } from '@/core/theme/screen';
import { backButton } from '@/platform/backButton/backButton';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { AboveKeyboard } from '../AboveKeyboard';
import { comeBackStill, keepFocus, settleFocus } from '../focusOrder';
import { OwnScrolling } from '../OwnScrolling';
import { WhileLoading } from '../WhileLoading';

/** The dialogs' script loads after home: nobody can be asked anything before that is there. */
const ModalSheet = lazily(() => import('react-native-modal'), 'default');

/** Loads the dialogs' script ahead: a dialog that says that the network is gone couldn't wait for it. */
export const { preload: prepareDialogs } = ModalSheet;

interface Props {
  isOpen: boolean;
  position?: 'top' | 'center' | 'bottom';
  /** The back button (and Escape in a browser), a tap outside where that closes, and the end of hiding. */
  onRequestClose?: () => void;
  /** Also closes on a tap beside the children, or on a part of them that takes no taps itself. */
  pressOutSideClose?: boolean;
  hasBackdrop?: boolean;
  /** false draws it in its place in the tree, not in a window of its own. */
  coverScreen?: boolean;
  /** What a screen reader calls the dialog: its title. */
  name?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The functions that close each open dialog and sheet. */
const layers = new Set<() => void>();

/** Closes all dialogs and sheets before a page opens, which would lie below them. */
export function closeLayers(): void {
  for (const close of [...layers].reverse()) close();
}

/** The shortest time for a movement, in milliseconds: the library takes 0 for its usual one. */
const AT_ONCE = 1;

const NO_ACTION = () => undefined;

/** Takes the taps beside a dialog. The library's own backdrop, or anything pressable, would get the focus as a nameless button. */
const Backdrop = ({ onPress }: { onPress?: () => void }) => (
  <View onStartShouldSetResponder={() => true} onResponderRelease={onPress} style={styles.backdrop} />
);

/** Puts the focus in its place when the dialog's window goes, which until then keeps it to itself. */
function FocusAfterwards() {
  useLayoutEffect(() => keepFocus, []);
  useEffect(() => {
    const end = comeBackStill();
    return () => {
      end();
      settleFocus();
    };
  }, []);
  return null;
}

/** Shows its children above the whole app. */
export function Modal({
  isOpen,
  position = 'top',
  onRequestClose = NO_ACTION,
  pressOutSideClose = false,
  hasBackdrop,
  coverScreen,
  name,
  style,
  children,
}: Props) {
  // What still moves under the finger can't be pressed.
  const [isArrived, setArrived] = useState(false);
  // The backdrop covers the whole browser window; what stands on it keeps to the app's column.
  const window = useWindowDimensions();
  const [hasOpened, setOpened] = useState(isOpen);
  if (isOpen && !hasOpened) setOpened(true);
  const goBack = useEffectEvent(onRequestClose);
  // The back button is taken also by a dialog that it can't close: the page below stays until the question is answered.
  useEffect(() => {
    if (!isOpen) return undefined;
    const close = () => goBack();
    layers.add(close);
    const release = backButton.take(close);
    return () => {
      layers.delete(close);
      release();
    };
  }, [isOpen]);
  // Many a page has dialogs that nobody ever opens, and even a closed one takes its time to draw.
  if (!hasOpened) return null;

  const onPressOutside = pressOutSideClose ? onRequestClose : undefined;
  const area = [styles.area, { alignItems: alignments[position] }, !isArrived && styles.moving];

  return (
    <WhileLoading>
      <ModalSheet
        isVisible={isOpen}
        onBackButtonPress={onRequestClose}
        onModalShow={() => setArrived(true)}
        onModalHide={() => {
          // It may have opened again while a busy device still cleared the last one away.
          if (isOpen) return;
          setArrived(false);
          // A browser would draw it below whatever has opened since.
          setOpened(false);
          onRequestClose();
        }}
        customBackdrop={<Backdrop onPress={isArrived ? onPressOutside : undefined} />}
        hasBackdrop={hasBackdrop}
        coverScreen={coverScreen}
        deviceWidth={window.width}
        deviceHeight={window.height}
        accessibilityLabel={name}
        animationInTiming={lessMotion.isWished() ? AT_ONCE : 250}
        animationOutTiming={lessMotion.isWished() ? AT_ONCE : 400}
        backdropTransitionOutTiming={0}
        backdropOpacity={0.55}
        hideModalContentWhileAnimating
        useNativeDriver={Platform.OS !== 'web'}
        // In a browser it would only put one box that scrolls into another, and Safari leaves a sheet where its focus has scrolled it.
        avoidKeyboard={Platform.OS !== 'web'}
        style={[styles.sheet, style]}
      >
        <FocusAfterwards />
        <OwnScrolling>
          <AboveKeyboard>
            <View
              onStartShouldSetResponder={() => onPressOutside !== undefined}
              onResponderRelease={onPressOutside}
              style={area}
            >
              {children}
            </View>
          </AboveKeyboard>
        </OwnScrolling>
      </ModalSheet>
    </WhileLoading>
  );
}

const alignments = { top: 'flex-start', center: 'center', bottom: 'flex-end' } as const;

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'black' },
  moving: { pointerEvents: 'none' },
  // A low browser window scrolls the sheet.
  sheet: {
    margin: 0,
    justifyContent: 'flex-start',
    ...(Platform.OS === 'web' && { overflow: 'auto' as 'scroll' }),
  },
  area: {
    flex: 1,
    minHeight: Platform.OS === 'web' ? LOWEST : undefined,
    flexDirection: 'row',
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: screen.width,
  },
});
