/*
 * Starts PayPal's device library and keeps in the payment state the id it gives for this device. A
 * rejected call or an unreadable answer is reported instead of thrown, so the caller can carry on
 * without an id.
 */
import { SETTING } from '@/core/settings';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { paypalUtils } from '@/platform/paypalDeviceData/paypalDeviceData';
import { clearPaypalMetadataId, setPaypalMetadataId } from '@/state/payment/actions';
import type { AppDispatch } from '@/state/rootState';

const report = (error: unknown) => crashReporting.report(error);

export async function preparePaypal(): Promise<void> {
  const key = SETTING.paypalSharedTokenizationKey;
  if (key) await paypalUtils.client(key).catch(report);
}

/** Collects by what PayPal recognises its customers' devices. Whom it doesn't recognise can pay all the same. */
export async function collectPaypalDevice(dispatch: AppDispatch): Promise<void> {
  // Cleared before the wait, so that an id collected earlier doesn't remain when this collection
  // fails.
  dispatch(clearPaypalMetadataId());
  try {
    const { correlation_id: id } = JSON.parse(await paypalUtils.getDeviceData());
    dispatch(setPaypalMetadataId(id));
  } catch (error) {
    report(error);
  }
}
