import type { TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { useLeavingConfirm } from '@/app/hooks/useLeavingConfirm';
import { useAppStore } from '@/state/hooks';
import { unfinished } from './unfinished';

/** The menu doesn't lead away from a card that was typed, also when nothing else in the trip would be lost. */
export function useGuardedCard(typeCall: TypeCall, isTyped: boolean): void {
  const { getState } = useAppStore();
  const { isUnfinished } = unfinished[flows[typeCall].reservation ?? 'booking'];
  useLeavingConfirm({
    question: 'confirm_out_form',
    // The trip asks by itself.
    wouldLose: () => isTyped && !isUnfinished(getState(), false),
  });
}
