import type { Biometrics } from './types';

/** Reports no sensor, so that biometric sign-in is never offered in a browser. */
export const biometrics: Biometrics = {
  supportedType: async () => '',
  keysExist: async () => false,
  createKeys: async () => {
    throw new Error('A browser holds no biometric keys');
  },
  deleteKeys: async () => undefined,
  confirm: async () => false,
  sign: async () => undefined,
};
