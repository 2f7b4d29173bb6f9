import { useNavigation, useRoute } from '@react-navigation/native';
import { nanoid } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { useAppDispatch } from '@/state/hooks';
import { clearAutoCompleteData, setAutoCompleteData } from '@/state/main/actions';
import type { AutoCompleteItem } from '@/state/main/types';
import type { FullScreenModalParams, PickerAnswer } from '../sheets/FullScreenModal';

interface Picker {
  data: readonly AutoCompleteItem[];
  onPick: (value: string) => void;
  onOpen?: () => void;
  onClose?: () => void;
}

/** Opens the full-screen picker for one field and brings its answer back to that field alone. */
export function usePicker({ data, onPick, onOpen, onClose }: Picker) {
  // Each opening has a name of its own, so that the same entry can be picked again. React's ids begin anew with the app,
  // and an answer to the field of before would go to another one.
  const [id, setId] = useState('');
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { key, params } = useRoute();
  const [isOpen, setIsOpen] = useState(false);

  useEffect(() => {
    if (isOpen)
      dispatch(setAutoCompleteData(data.map(({ label, value, names }) => ({ label, value, names }))));
  }, [isOpen, data, dispatch]);

  const answer = params as PickerAnswer | undefined;
  const picked = answer?.componentUUID === id ? answer.selectedValue : undefined;
  const takeAnswer = useEffectEvent(onPick);
  useEffect(() => {
    if (picked !== undefined) takeAnswer(picked);
  }, [picked]);

  // The page shows again however the picker was left: by a pick, its arrow, a swipe or the back button.
  const onReturn = useEffectEvent(() => {
    if (!isOpen) return;
    setIsOpen(false);
    dispatch(clearAutoCompleteData());
    onClose?.();
  });
  useEffect(() => navigation.addListener('focus', () => onReturn()), [navigation]);

  return {
    open(request: Omit<FullScreenModalParams, 'openerKey' | 'componentUUID'>) {
      Keyboard.dismiss();
      const componentUUID = nanoid();
      setId(componentUUID);
      setIsOpen(true);
      const parameters: FullScreenModalParams = { ...request, openerKey: key, componentUUID };
      NavigationService.navigate('FullScreenModal', parameters);
      onOpen?.();
    },
    close() {
      if (isOpen) NavigationService.goBack();
    },
  };
}
