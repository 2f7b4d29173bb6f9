import { Platform } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setVisibleModal } from '@/state/modal/actions';
import { AboveSheets } from '@/ui/sheets/AboveSheets';
import { Popup } from '@/ui/sheets/Popup';

/** The one dialog that any code can ask for. */
export function GlobalDialog() {
  const dispatch = useAppDispatch();
  const { modal } = useAppSelector((state) => state.modal);
  const staysOpen = modal.dismissOnActionCompleted === false;

  /** Closes first, so that an action can ask for the next dialog. */
  const closeAnd = (action?: () => void) => () => {
    if (!staysOpen) dispatch(setVisibleModal({ status: false }));
    action?.();
  };
  return (
    <AboveSheets isOpen={modal.status}>
      <Popup
        status={modal.status}
        modal={modal}
        actionLeft={closeAnd(modal.actionLeft)}
        actionRight={closeAnd(modal.actionRight)}
        onRequestClose={closeAnd(modal.onRequestClose)}
        coverScreen={Platform.OS !== 'ios'}
      />
    </AboveSheets>
  );
}
