import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { BusinessRuleDescriptors } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import { type OrsinaSetting, readBusinessRules, readSetting } from '@/core/records/settings';
import { anyFlag, anyNumber, listOf } from '@/core/shapes';
import { on, onRequest } from '../effects';
import { call, callForAnswer, getPatiently } from '../http';
import {
  getBoardingPassGateTime,
  getBoardingPassGateTimeFail,
  getBoardingPassGateTimeSuccess,
  getBusinessRules,
  getBusinessRulesFailed,
  getBusinessRulesSuccess,
  getOciTimeWindow,
  getOciTimeWindowSuccess,
  getOrsinaSettingByDescriptor,
  getOrsinaSettingByDescriptorFail,
  getOrsinaSettingByDescriptorSuccess,
} from './actions';
import type { OciTimeWindow } from './types';

/** Settings of the reservation system come through the serverless API, whatever the switch says. */
async function fetchSetting(descriptor: string): Promise<OrsinaSetting> {
  const setting = await callForAnswer({
    sls: getPatiently('/mobile/settings', { descriptorFilter: descriptor }),
    read: readSetting,
  });
  if (!setting) throw new Error(`There is no setting ${descriptor}`);
  return setting;
}

const loadSetting = on(getOrsinaSettingByDescriptor, async ({ payload: descriptor }, { dispatch }) => {
  try {
    const setting = await fetchSetting(descriptor);
    if (descriptor === BusinessRuleDescriptors.BR697_PASSENGER_TYPE_CODES_ENABLED) {
      App.usePassengerTypeCode = !setting.error && anyFlag(setting.value) === true;
    }
    dispatch(getOrsinaSettingByDescriptorSuccess({ descriptor, setting }));
  } catch {
    dispatch(getOrsinaSettingByDescriptorFail({ descriptor }));
  }
});

async function fetchHours(rule: string, descriptor: string): Promise<number> {
  const { value } = await fetchSetting(descriptor);
  const hours = anyNumber(value);
  if (hours === undefined) throw new Error(`${rule} value is not a number: ${value}`);
  return Math.trunc(hours);
}

async function fetchThresholds(): Promise<OciTimeWindow> {
  const [min, max] = await Promise.all([
    fetchHours('BR499', BusinessRuleDescriptors.BR499_CHK_Hrs_B_ETD_Stop),
    fetchHours('BR477', BusinessRuleDescriptors.BR477_SCI_Hrs_Before_Dep),
  ]);
  return { min, max };
}

const usualTimeWindow: OciTimeWindow = { min: 2, max: 48 };

/** Check-in must have a time window, so whatever can't be found out has a usual value. */
const loadOciTimeWindow = on(getOciTimeWindow, async (_, { dispatch }) => {
  const checkInApisEnabled = await fetchSetting(BusinessRuleDescriptors.BR531_CHECKIN_APIS_ENABLED).then(
    ({ value }) => anyFlag(value) === true,
    () => false,
  );
  let ociTimeWindow = usualTimeWindow;
  try {
    const condition = getParam('ConditionTimeCheckIn');
    ociTimeWindow = condition?.enabled
      ? { min: condition.time_min ?? usualTimeWindow.min, max: condition.time_max ?? usualTimeWindow.max }
      : await fetchThresholds();
  } catch (error) {
    console.warn('Check-in takes its usual time window:', error);
  }
  dispatch(getOciTimeWindowSuccess({ checkInApisEnabled, ociTimeWindow }));
});

const loadBusinessRules = onRequest(
  getBusinessRules,
  async () => {
    const { data } = await backendClients.velaApi.get('/api/businessRules');
    return getBusinessRulesSuccess(readBusinessRules(data));
  },
  getBusinessRulesFailed,
);

/** Times at which gates close; the one setting that comes as a list. */
const loadBoardingPassGateTime = onRequest(
  getBoardingPassGateTime,
  async () => {
    const wanted = { descriptorFilter: 'ReservationsBoardingPassGateTime' };
    const { data } = await call({
      sls: getPatiently('/mobile/settings', wanted),
      api: getPatiently('/api/setting', wanted),
    });
    return getBoardingPassGateTimeSuccess(listOf(readSetting)(data)?.[0]?.value);
  },
  getBoardingPassGateTimeFail,
);

export const settingEffects = [loadSetting, loadOciTimeWindow, loadBusinessRules, loadBoardingPassGateTime];
