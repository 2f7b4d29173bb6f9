import type { TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { unfinished } from '@/features/common/leaving/unfinished';
import { useLeavingConfirm } from '@/frame/hooks/useLeavingConfirm';
import { useAppStore } from '@/state/hooks';

/** The menu doesn't lead away from a card that was typed, also when nothing else in the trip would be lost. */
export function useGuardedCard(typeCall: TypeCall, isTyped: boolean): void {
  const { getState } = useAppStore();
  const { isUnfinished } = unfinished[flows[typeCall].reservation ?? 'booking'];
  useLeavingConfirm({
    question: 'confirm_out_form',
    // An unfinished trip asks by itself.
    wouldLose: () => isTyped && !isUnfinished(getState(), false),
  });
}
