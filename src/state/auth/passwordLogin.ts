import { backendClients } from '@/core/backends/clients';
import { isRefusedFor, refusalOf } from '@/core/backends/failures';
import { toBase64 } from '@/platform/base64';

/** Asks the serverless backend who has this name and password. */
export const askWho = (logonName: string, password: string) =>
  backendClients.sls.post('/mobile/users/login', undefined, {
    headers: {
      Authorization: `Basic ${toBase64(new TextEncoder().encode(`${logonName}:${password}`))}`,
      'x-orsina-accounttype': 'FF',
    },
  });

/** Whether the password was right, but the account was never opened by the code that its traveller has got by e-mail. */
export const isNotActive = (error: unknown) => isRefusedFor(error, 'UserIsNotActive');

/** Whether a password counts; nothing when nobody can say. */
export async function isPassword(logonName: string, password: string): Promise<boolean | undefined> {
  try {
    await askWho(logonName, password);
    return true;
  } catch (error) {
    return refusalOf(error)?.status === 401 ? false : undefined;
  }
}
