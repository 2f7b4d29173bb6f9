import type { FormInputDefinition } from '@/core/records/form';
import {
  changedPassword,
  contactInformation,
  forgotPassword,
  newPassword,
  personalInformation,
  registration,
} from './accountForms';
import { tripForms } from './tripForms';

/** The forms of the app, until a remote parameter replaces them all at once. */
export const defaultForms: FormInputDefinition = {
  ...tripForms,
  signUp: registration,
  createPassword: newPassword,
  changePassword: newPassword,
  loggedInUserChangePassword: changedPassword,
  forgotPassword,
  personalInformation,
  contactInformation,
};
