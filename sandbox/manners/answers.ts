import type { Answer, SandboxRequest } from '../http';
import type { Manners } from './manners';

/** With the sandbox's own keys in place of those that an earlier answer gave. */
export const withOwnKeys = (request: SandboxRequest, _manners: Manners): SandboxRequest => request;

/** The same answer as an airline with these manners gives it. */
export const inManner = (answer: Answer, _request: SandboxRequest, _manners: Manners): Answer => answer;
