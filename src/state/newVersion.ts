import { NavigationService } from '@/core/navigation/navigation';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { shownPayments } from './payment/records';
import { keepTab, wasRestarted } from './resume';
import { persistor, store } from './store';

// A browser's tab stays open for days, and meanwhile a new version may take the place of the one that runs there. The
// scripts that it hasn't fetched yet are then gone: it has to begin anew, and goes on where the traveller was.

/** Where scripts are missing so soon after a restart, another one wouldn't bring them either: the traveller decides. */
const RESTART_PAUSE_MS = 60_000;
const startedAt = Date.now();

/** Whether a restart would lose nothing: what stands in some fields isn't kept, and who is paying stays there. */
function losesNothing(): boolean {
  const state = store.getState();
  const { main, modal, paymentRecords: payments, openTrips } = state;
  const isRepeated = wasRestarted() && Date.now() - startedAt < RESTART_PAUSE_MS;
  const isBusy = main.loading || modal.modal.status;
  const isHome = NavigationService.getCurrentRoute()?.name === 'Home';
  // Somebody else's payments wait for their owner, whatever version that is in.
  const isPaying =
    payments.some(({ stage }) => stage === 'sent') ||
    shownPayments(state).length > 0 ||
    (!isHome && Object.values(openTrips).some((trip) => trip?.payment.payment));
  return !isRepeated && !isBusy && !isPaying && !laterScripts.holdEntries();
}

async function restart(): Promise<void> {
  await persistor.written();
  laterScripts.restart();
}

export async function startNewVersion(): Promise<void> {
  await keepTab({ isRestart: true });
  await restart();
}

let starting: Promise<boolean> | undefined;

/** Starts the new version without a question, if nothing is lost. Says whether it does. */
export async function startNewVersionUnasked(): Promise<boolean> {
  if (!laterScripts.areReplaced() || !losesNothing()) return false;
  starting ??= keepTab({ isRestart: true });
  const isKept = await starting;
  if (isKept) await restart();
  return isKept;
}
