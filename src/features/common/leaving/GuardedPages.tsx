import { useRoute } from '@react-navigation/native';
import type { PropsWithChildren, ReactElement } from 'react';
import { type Guarded, useGuard } from '@/frame/hooks/useGuard';
import { useLeavingConfirm } from '@/frame/hooks/useLeavingConfirm';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { useOpenTrip } from '@/frame/navigation/openTrip';
import { useAppStore } from '@/state/hooks';
import { unfinished } from './unfinished';

interface GuardedPageProps {
  guarded: Guarded;
  /** Whether this page takes along what isn't confirmed when it closes, and not only the pages below it. */
  isEnd: boolean;
  ask: Parameters<typeof useGuard>[1];
}

function GuardedPage({ guarded, isEnd, ask, children }: PropsWithChildren<GuardedPageProps>) {
  useGuard(isEnd ? guarded : undefined, ask);
  useLeavingConfirm(guarded);
  return children;
}

/** Tells what is unfinished in the trip of the stack around. */
export function useUnfinished(flow: keyof typeof unfinished): Guarded {
  const { getState } = useAppStore();
  const { question, isUnfinished } = unfinished[flow];
  const guarded = { question, wouldLose: (isStepBack = false) => isUnfinished(getState(), isStepBack) };
  useOpenTrip(useRoute().name, guarded);
  return guarded;
}

/** For a navigator's `screenLayout`: none of its pages closes, or gives way to the menu, with something unfinished. */
export function useGuardedPages(flow: 'myBooking' | 'checkIn') {
  const guarded = useUnfinished(flow);
  const ask = useQuestionOverPage();
  const { endsWith } = unfinished[flow];
  return ({ route, children }: { route: { name: string }; children: ReactElement }) => (
    <GuardedPage guarded={guarded} ask={ask} isEnd={endsWith.includes(route.name)}>
      {children}
    </GuardedPage>
  );
}
