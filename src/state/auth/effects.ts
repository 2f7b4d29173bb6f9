import { getProfileUser } from './profile';

export const authEffects = [getProfileUser];
