const FACEBOOK = 'https://graph.facebook.com';

let origin = FACEBOOK;

/** Signing out waits for Facebook's answer, but no longer than this. */
const LONGEST_WAIT_MS = 5000;

/** The two calls of Facebook's Graph API that sign-in needs. */
export const graph = {
  configure: (address: string | undefined) => {
    origin = address || FACEBOOK;
  },
  async email(accessToken: string): Promise<string | undefined> {
    try {
      const answer = await fetch(`${origin}/me?fields=email&access_token=${encodeURIComponent(accessToken)}`);
      const { email } = await answer.json();
      return typeof email === 'string' ? email : undefined;
    } catch {
      return undefined;
    }
  },
  async revokePermissions(accessToken: string): Promise<void> {
    try {
      const address = `${origin}/me/permissions/?access_token=${encodeURIComponent(accessToken)}`;
      const answer = await fetch(address, {
        method: 'DELETE',
        signal: AbortSignal.timeout(LONGEST_WAIT_MS),
      });
      if (!answer.ok) throw new Error(`status ${answer.status}`);
    } catch (error) {
      console.error(`Error fetching data: ${error}`);
    }
  },
};
