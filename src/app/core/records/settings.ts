import { anyFlag, anyText, partial } from '../shapes';
import { withoutNothing } from './reading';

/** A setting of the reservation system. */
export interface OrsinaSetting {
  value?: string;
  error?: unknown;
}

export const readSetting = partial({ value: anyText });

export interface BusinessRules {
  VelaBoardingPassServiceEnabled?: boolean;
}

const readRules = partial({ VelaBoardingPassServiceEnabled: anyFlag });

/** One record, or a list of records with a rule each. */
export const readBusinessRules = (received: unknown): BusinessRules =>
  readRules(withoutNothing(Object.assign({}, ...[received].flat()))) ?? {};
