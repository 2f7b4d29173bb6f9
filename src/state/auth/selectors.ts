import type { RootState } from '../rootState';
import type { AuthState } from './types';

const nobody: AuthState['infoUser'] = {};

export const selectIsSignedIn = ({ auth }: RootState) => !!auth.token;

/** Until the profile has come only the traveller's name and address are known. */
export const selectHasProfile = ({ auth }: RootState) => !!auth.token && 'social' in auth.infoUser;

/** Read the traveller here: the profile in the slice outlives a session that the backend has ended. */
export const selectUser = ({ auth }: RootState) => (auth.token ? auth.infoUser : nobody);
