import axios, { type AxiosError, type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { identity } from '@/platform/identity/identity';
import { networkInspector } from '@/platform/networkInspector/networkInspector';
import { permissions } from '@/platform/permissions/permissions';
import { dayjs } from './dates';
import { main, platformName } from './device';
import { getActionsMain } from './facade';
import { isOfOtherSession, knownFailures } from './failures';
import { currentFirebaseUser, firebaseIdToken, restoreFirebaseSession } from './firebaseSession';
import { SETTING } from './settings';
import { socialLogout } from './socialLogout';

interface Session {
  token: string;
  language: string;
}

/** The store lies above the clients, so it hands its session in at start. */
let readSession = (): Session => ({ token: '', language: '' });
let endSession = () => {};

/** `end` is called once when a backend doesn't take the session's token any more. */
export function bindClientSession(reader: () => Session, end = () => {}): void {
  readSession = reader;
  endSession = end;
}

/** Token and language, which every request to the backends carries. */
export interface Credentials {
  token?: string;
  /** Of the sign-in service. */
  idToken?: string;
}

/**
 * Whoever isn't signed in has none, whatever the sign-in service still remembers. Those of a session that ends hold for
 * its last request.
 */
export async function currentCredentials(): Promise<Credentials> {
  const { token } = readSession();
  return token ? { token, idToken: await firebaseIdToken().catch(() => undefined) } : {};
}

declare module 'axios' {
  interface AxiosRequestConfig {
    /** For a request that isn't sent in the name of whoever is signed in by then. */
    credentials?: Promise<Credentials>;
    /** For a request whose 401 speaks of something else: a wrong password, or the session of the loyalty club. */
    endsNoSession?: true;
    /** The session's token, once the request has been sent in its name. */
    sentBy?: string;
  }
}

type RequestHook = (request: InternalAxiosRequestConfig) => Promise<InternalAxiosRequestConfig>;

/** A header whose value can't be had is left out; the request goes out all the same. */
async function addHeader(
  { headers }: InternalAxiosRequestConfig,
  name: string,
  value: () => string | undefined | Promise<string | undefined>,
): Promise<void> {
  const text = await Promise.resolve()
    .then(value)
    .catch(() => undefined);
  if (text) headers.set(name, text);
}

async function addDeviceHeaders(request: InternalAxiosRequestConfig): Promise<void> {
  const version = getActionsMain()?.getAppVersionInfo() ?? identity;
  await addHeader(request, 'X-App-Timezone', () => dayjs().format('Z'));
  await addHeader(request, 'X-App-Version', () => version.appVersion);
  await addHeader(request, 'X-App-Build', () => version.appBuildNumber);
  await addHeader(request, 'X-Device-Id', identity.deviceId);
}

const bearer = (token: string | undefined) => (token ? `Bearer ${token}` : undefined);

const legacyRequestHook: RequestHook = async (request) => {
  const { token, idToken } = await (request.credentials ?? currentCredentials());
  request.sentBy = token;
  await addHeader(request, 'Authorization', () => bearer(token));
  await addHeader(request, 'accept-language', () => readSession().language);
  request.headers.set('UUID', `AppCenter ${main.installID}`);
  request.headers.set('X-App-Platform', platformName());
  await addHeader(request, 'X-App-FirebaseIdToken', () => idToken);
  await addDeviceHeaders(request);
  return request;
};

const serverlessRequestHook =
  (withBearer: boolean): RequestHook =>
  async (request) => {
    await addHeader(request, 'accept-language', () => readSession().language);
    request.headers.set('X-App-Platform', platformName());
    request.headers.set('X-orsina-DistributionChannel', 'M');
    // A login brings its own.
    if (withBearer && !request.headers.has('Authorization')) {
      const { token, idToken } = await (request.credentials ?? currentCredentials());
      // Without a word of the sign-in service the backend can't know who asks.
      request.sentBy = idToken && token;
      await addHeader(request, 'Authorization', () => bearer(idToken));
    }
    await addDeviceHeaders(request);
    return request;
  };

/**
 * A refused token ends its session, whatever was asked with it. What everybody may read comes all the same: it is asked
 * for once more, by nobody.
 */
const refusalHook = (client: AxiosInstance) => async (error: AxiosError) => {
  const { config, response } = error;
  if (response?.status !== 401 || !config?.sentBy || config.endsNoSession || isOfOtherSession(error))
    throw error;
  if (config.sentBy === readSession().token) endSession();
  knownFailures.add(error);
  if (config.method !== 'get') throw error;
  config.headers.delete('Authorization');
  config.headers.delete('X-App-FirebaseIdToken');
  return client.request({ ...config, credentials: Promise.resolve({}) }).catch((next: AxiosError) => {
    if (next.response?.status === 401) knownFailures.add(next);
    throw next;
  });
};

/** Longer than any answer takes. Android would wait for ever for one that was lost in a tunnel. */
const LONGEST_WAIT_MS = 90_000;

function createClient(baseURL: string, hook?: RequestHook): AxiosInstance {
  const client = axios.create({
    baseURL,
    timeout: LONGEST_WAIT_MS,
    headers: { 'Content-Type': 'application/json' },
  });
  networkInspector.watch(client);
  if (hook) {
    client.interceptors.request.use(hook);
    client.interceptors.response.use(undefined, refusalHook(client));
  }
  return client;
}

const createServerlessClients = () => ({
  /** Serverless API, paths under "/mobile/". */
  sls: createClient(main.baseServerlessUrl, serverlessRequestHook(true)),
  /** Reservation system through the platform, paths under "/RESTv1/". */
  velaApi: createClient(main.baseServerlessUrl, serverlessRequestHook(false)),
});

/**
 * One client for each backend. Look a client up when you send: `sls` and `velaApi` are replaced when
 * the serverless configuration arrives.
 */
export const backendClients = {
  /** Older platform API, paths under "/api/". */
  api: createClient(main.BASE_URL, legacyRequestHook),
  /** Article details of the older API, read without headers. */
  prod: createClient(main.BASE_URL),
  ...createServerlessClients(),
};

/** The pages that stand in for a provider, and how they lead back into a phone's app. */
const standInFor = (provider: string) =>
  SETTING.providerPages
    ? {
        authorizationUrl: `${SETTING.providerPages}/${provider}`,
        returnUrl: `${SETTING.linking.prefixes[0]}signed-in`,
      }
    : undefined;

function configureGoogle(): void {
  const { webClientId, iOSClientId: iosClientId } = SETTING;
  googleSignIn.configure({ webClientId, iosClientId, ...standInFor('google') });
}

function configureFacebook(): void {
  const standIn = standInFor('facebook');
  facebookSignIn.configure({
    appId: SETTING.facebookAppId,
    graphUrl: standIn?.authorizationUrl,
    ...standIn,
  });
}

export const Bootstrap = {
  /** Runs before the first screen. Nothing here may keep the app from starting. */
  async load(): Promise<void> {
    const steps: (() => unknown)[] = [
      async () => {
        main.installID = await identity.installId();
      },
      async () => {
        main.deviceName = await identity.deviceName();
      },
      configureGoogle,
      configureFacebook,
      async () => {
        await restoreFirebaseSession();
        // The app was closed while its session ended.
        if (!readSession().token && currentFirebaseUser()) await socialLogout();
      },
    ];
    await Promise.allSettled(steps.map(async (step) => step()));
    permissions.askForPhotosAhead().catch(() => undefined);
  },

  configServerlessService(): void {
    Object.assign(backendClients, createServerlessClients());
  },
};
