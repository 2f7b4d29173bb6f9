const PROJECT = 'projects/demo-marenne';

interface User {
  localId: string;
}

/** What the airline's backend has done at the sign-in service; nothing where no emulator runs. */
export interface SignInService {
  /** Makes the account, or gives an existing one another password. Answers its id there. */
  setPassword(email: string, password: string): Promise<string>;
  remove(userId: string): Promise<void>;
}

export function signInService(emulator: string | undefined): SignInService {
  async function ask<Result>(operation: string, body: object): Promise<Result> {
    const answer = await fetch(`${emulator}/identitytoolkit.googleapis.com/v1/${PROJECT}/${operation}`, {
      method: 'POST',
      headers: { Authorization: 'Bearer owner', 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`The sign-in emulator refused ${operation}: ${await answer.text()}`);
    return answer.json() as Promise<Result>;
  }

  if (!emulator) return { setPassword: async (email) => email, remove: async () => undefined };
  return {
    async setPassword(email, password) {
      // The address counts as verified: otherwise a sign-in through a provider would take the password off the account.
      const account = { email, password, emailVerified: true };
      const [known] = (await ask<{ users?: User[] }>('accounts:lookup', { email: [email] })).users ?? [];
      if (known) await ask('accounts:update', { ...account, localId: known.localId });
      return known?.localId ?? (await ask<User>('accounts', account)).localId;
    },
    async remove(localId) {
      await ask('accounts:delete', { localId });
    },
  };
}
