import type { Answer, SandboxRequest } from '../http';

/** The refusal of a backend that knows the members of each request, and takes no others. */
export const refusalOf = (_request: SandboxRequest): Answer | undefined => undefined;
