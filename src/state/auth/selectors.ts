import type { RootState } from '../rootState';
import type { AuthState } from './types';

const nobody: AuthState['infoUser'] = {};

export const selectIsSignedIn = ({ auth }: RootState) => !!auth.token;

/** The session's owner, empty for a guest. What is kept for somebody, or waits for an answer of theirs, goes by this name. */
export const selectOwner = ({ auth }: RootState) => auth.owner;

export const selectHasProfile = ({ auth }: RootState) => auth.hasProfile;

/** The signed-in traveller; an empty record for a guest. */
export const selectUser = ({ auth }: RootState) => (auth.token ? auth.infoUser : nobody);
