import { useEffect } from 'react';
import { Platform } from 'react-native';
import { navigationRef } from '@/core/navigation/navigation';
import { setVisibleModal } from '@/core/rootActions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { AboveSheets } from '@/ui/sheets/AboveSheets';
import { Popup } from '@/ui/sheets/Popup';

/** The one dialog that any code can ask for. */
export function GlobalDialog() {
  const { getState, dispatch, subscribe } = useAppStore();
  const { modal } = useAppSelector((state) => state.modal);
  const staysOpen = modal.dismissOnActionCompleted === false;

  useEffect(() => {
    const { status, holds } = modal;
    if (!status || !holds) return undefined;
    const look = () => {
      if (getState().modal.modal === modal && !holds()) dispatch(setVisibleModal({ status: false }));
    };
    look();
    const stops = [subscribe(look), navigationRef.addListener('state', look)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [modal, getState, subscribe, dispatch]);

  /** Closes the dialog before its button acts, so that the action can ask for the next dialog. */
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
