import { loadPreferenceProfiles } from './preferences';
import { getProfileUser } from './profile';

export const authEffects = [getProfileUser, loadPreferenceProfiles];
