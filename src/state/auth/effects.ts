import { loadPreferenceProfiles } from './preferences';
import { getProfileUser } from './profile';
import { sessionEffects } from './session';

export const authEffects = [getProfileUser, loadPreferenceProfiles, ...sessionEffects];
