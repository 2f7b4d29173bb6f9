import {
  authenticateWithOptions,
  createKeys,
  deleteKeys,
  getKeyAttributes,
  isSensorAvailable,
  signWithOptions,
} from '@sbaiahmed1/react-native-biometrics';
import { Platform } from 'react-native';
import { identity } from '../identity/identity';
import type { Biometrics, BiometryType } from './types';

const KNOWN_TYPES: readonly string[] = ['FaceID', 'TouchID', 'Biometrics'] satisfies BiometryType[];
const isKnown = (type: string | undefined): type is BiometryType => KNOWN_TYPES.includes(type ?? '');

const DEFAULT_ALIAS = undefined;
const DEFAULT_STRENGTH = undefined;
const ALLOW_PASSCODE = true;
/** Before Android 11 no key can be opened by both a finger and the passcode. */
const KEY_TAKES_PASSCODE = Platform.OS !== 'android' || Platform.Version >= 30;

/** Android has room for a second line. The package would fill it in English. */
const subtitle = identity.appName;

export const biometrics: Biometrics = {
  supportedType: async () => {
    const { available, biometryType } = await isSensorAvailable();
    return available && isKnown(biometryType) ? biometryType : '';
  },
  keysExist: async () => (await getKeyAttributes()).exists,
  createKeys: async () =>
    (await createKeys(DEFAULT_ALIAS, 'rsa2048', DEFAULT_STRENGTH, KEY_TAKES_PASSCODE)).publicKey,
  deleteKeys: async () => {
    await deleteKeys();
  },
  confirm: async (prompt, fallbackLabel) => {
    const { success } = await authenticateWithOptions({
      title: prompt,
      subtitle,
      fallbackLabel,
      allowDeviceCredentials: ALLOW_PASSCODE,
    });
    return success;
  },
  sign: async (payload, prompt, cancelLabel) => {
    const { success, signature } = await signWithOptions({
      data: payload,
      promptTitle: prompt,
      promptSubtitle: subtitle,
      cancelButtonText: cancelLabel,
    });
    return success ? signature : undefined;
  },
};
