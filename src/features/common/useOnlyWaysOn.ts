import { usePreventRemove } from '@react-navigation/native';
import { type AnyNavigation, isClosedUnasked } from '@/core/navigation/navigation';

/** The moves that lead on to another page; everything else would lead back into what is finished. */
const WAYS_ON = ['NAVIGATE', 'POP_TO_TOP'];

/** Closes the ways back from the page at the end of a payment or a check-in, as long as it is its traveller's. */
export function useOnlyWaysOn(navigation: AnyNavigation): void {
  usePreventRemove(true, ({ data: { action } }) => {
    if (isClosedUnasked() || WAYS_ON.includes(action.type)) navigation.dispatch(action);
  });
}
