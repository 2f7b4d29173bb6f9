import { anyFlag, anyText, anything, partial, type Read } from '../shapes';

/** A setting of the reservation system. */
export const readSetting = partial({ value: anyText, error: anything });
export type OrsinaSetting = Read<typeof readSetting>;

const rules = partial({ VelaBoardingPassServiceEnabled: anyFlag });
export type BusinessRules = Read<typeof rules>;

/** Business rules, which come as one record, or as a list of records with a rule each. */
export const readBusinessRules = (received: unknown): BusinessRules =>
  rules(Object.assign({}, ...[received].flat())) ?? {};
