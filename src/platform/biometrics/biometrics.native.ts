import {
  authenticateWithOptions,
  createKeys,
  deleteKeys,
  getKeyAttributes,
  isSensorAvailable,
  signWithOptions,
} from '@sbaiahmed1/react-native-biometrics';
import type { Biometrics, BiometryType } from './types';

const KNOWN_TYPES: readonly string[] = ['FaceID', 'TouchID', 'Biometrics'] satisfies BiometryType[];
const isKnown = (type: string | undefined): type is BiometryType => KNOWN_TYPES.includes(type ?? '');

const DEFAULT_ALIAS = undefined;
const DEFAULT_STRENGTH = undefined;
const ALLOW_PASSCODE = true;

export const biometrics: Biometrics = {
  supportedType: async () => {
    const { available, biometryType } = await isSensorAvailable();
    return available && isKnown(biometryType) ? biometryType : '';
  },
  keysExist: async () => (await getKeyAttributes()).exists,
  createKeys: async () =>
    (await createKeys(DEFAULT_ALIAS, 'rsa2048', DEFAULT_STRENGTH, ALLOW_PASSCODE)).publicKey,
  deleteKeys: async () => {
    await deleteKeys();
  },
  confirm: async (prompt, fallbackLabel) => {
    const { success } = await authenticateWithOptions({
      title: prompt,
      fallbackLabel,
      allowDeviceCredentials: ALLOW_PASSCODE,
    });
    return success;
  },
  sign: async (payload, prompt) => {
    const { success, signature } = await signWithOptions({ data: payload, promptTitle: prompt });
    return success ? signature : undefined;
  },
};
