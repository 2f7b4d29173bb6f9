import { useIsFocused } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { NavigationService } from '@/core/navigation/navigation';
import { useAppSelector } from '@/state/hooks';
import { PickerList } from '../fields/PickerList';
import type { PickerItem } from '../fields/pickerItems';

export interface FullScreenModalParams {
  title: string;
  isSearch?: boolean;
  autoFocus?: boolean;
  /** The list is still on its way. */
  loading?: boolean;
  selectedValue?: string | null;
  /** Where the answer goes: the page that holds the field, and the field. */
  openerKey: string;
  componentUUID: string;
}

/** The picked entry, which comes back as a parameter of the page that holds the field. */
export interface PickerAnswer {
  componentUUID?: string;
  selectedValue?: string;
}

const goBack = () => NavigationService.goBack();

/** The entries of a select field. They come through the store, so that they can change while they show. */
export function FullScreenModal({ route }: { route: { params: FullScreenModalParams } }) {
  const { title, isSearch, autoFocus, loading, openerKey, componentUUID, ...opened } = route.params;
  const offered = useAppSelector(({ main }) => main.autoCompleteData);
  const isFocused = useIsFocused();
  const [items, setItems] = useState(offered);
  const [selectedValue, setSelectedValue] = useState(opened.selectedValue);

  // The field takes its list back at once; here it stays until the page has slid away.
  if (isFocused && items !== offered) setItems(offered);

  const pick = useCallback(
    ({ value }: PickerItem) => {
      setSelectedValue(value);
      const answer: PickerAnswer = { componentUUID, selectedValue: value };
      NavigationService.setParamsOf(openerKey, answer);
      NavigationService.goBack();
    },
    [componentUUID, openerKey],
  );

  return (
    <PickerList
      items={items}
      selectedValue={selectedValue}
      title={title}
      isSearch={isSearch}
      autoFocus={autoFocus}
      loading={loading && !items.length}
      onPick={pick}
      onBack={goBack}
    />
  );
}
