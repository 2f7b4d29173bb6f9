import { type Answer, refuse, type SandboxRequest } from '../http';
import { agreedOn } from './strict/checks';

/** Pages that people see, which no backend answers. */
const pages =
  /^\/(bank|pay|formBank|identity|oauth|mailbox|ip|site|paypal\/approve|payer-authentication-result)\b/;

const everywhere = new Set(
  'x-app-platform x-app-timezone x-app-version x-app-build x-device-id x-orsina-distributionchannel'.split(
    ' ',
  ),
);
/** Headers that only the older backend knows: the id of an installation, and the token of its sign-in service. */
const older = new Set(['uuid', 'x-app-firebaseidtoken']);

/** The refusal of a backend that knows the members of each request, and takes no others. */
export function refusalOf(request: SandboxRequest, route: string): Answer | undefined {
  if (pages.test(request.path)) return undefined;
  const { query, body, headers } = agreedOn(route, request);
  const stranger = Object.keys(request.headers).find(
    (name) =>
      /^(x-|uuid|paypal-)/.test(name) &&
      !everywhere.has(name) &&
      !headers.includes(name) &&
      !(older.has(name) && request.path.startsWith('/api/')),
  );
  const fault =
    (stranger && `The header ${stranger} is unknown.`) ??
    query(request.query, 'query') ??
    (body
      ? body(request.body, 'body')
      : request.body === undefined
        ? undefined
        : `${route} takes no body: strict/contract.ts names what requests take.`);
  return fault ? refuse(400, fault) : undefined;
}
