/*
 * Offers to add one boarding pass to the phone's wallet. The hook first finds out whether the
 * device can take passes and whether the setting allows it, and only then returns a function. That
 * function requests the pass, and hands a successful answer on to the wallet.
 */
import { useEffect, useState } from 'react';
import { getParam } from '@/core/facade';
import type { BoardingPassTicket, WalletPass } from '@/core/records/boardingPasses';
import { SETTING } from '@/core/settings';
import { wallet } from '@/platform/wallet/wallet';
import { add_boarding_pass_to_wallet, add_boarding_pass_to_wallet_success } from '@/state/checkIn/actions';
import { useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { passRequest } from './passRequest';

/** Hands the airline's answer to the phone's wallet. An answer without `contentType` isn't complete. */
async function saveToWallet({ appleBoardingPassBase64, googlePayJWT, contentType }: WalletPass) {
  if (!contentType) return;
  // The token becomes part of an address, so it is encoded. An answer that holds both kinds is
  // added both ways, one after the other.
  if (googlePayJWT) await wallet.addFromLink(SETTING.walletSaveUrl + encodeURIComponent(googlePayJWT));
  if (appleBoardingPassBase64) await wallet.addFile({ base64: appleBoardingPassBase64, contentType });
}

/** A function that puts the boarding pass into the phone's wallet; absent where no wallet takes it. */
export function useWallet(ticket: BoardingPassTicket): (() => Promise<void>) | undefined {
  const { getState } = useAppStore();
  const ask = useAsk();
  const [canAddPass, setCanAddPass] = useState(false);
  useEffect(() => {
    // Until this answers, and also if it fails, the state stays false and callers get no function.
    wallet.canAddPasses().then(setCanAddPass, console.error);
  }, []);

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!canAddPass || getParam('feature_add_pass_to_wallet')?.enabled !== true) return undefined;
  return async () => {
    // The language is read when the function is called, so a change since the last render counts.
    const request = passRequest([ticket], getState().system.language);
    const [answer] = await ask(add_boarding_pass_to_wallet(request));
    // Any other answer ends here without touching the wallet.
    if (answer && add_boarding_pass_to_wallet_success.match(answer)) await saveToWallet(answer.payload);
  };
}
