/*
 * Gathers the account's profile, preference and session effects in a single list.
 */
import { loadPreferenceProfiles } from './preferences';
import { profileEffects } from './profile';
import { sessionEffects } from './session';

export const authEffects = [...profileEffects, loadPreferenceProfiles, ...sessionEffects];
