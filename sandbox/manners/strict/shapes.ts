import type { SandboxRequest } from '../../http';
import type { Check, Members } from './checks';

/** What a request takes. */
export interface Shape {
  query?: Members;
  body?: Check;
  /** Where the query says what the body is about. */
  bodyFor?: (query: SandboxRequest['query']) => Check;
  /** Beside those that come with every request. */
  headers?: string;
}

/** By method and path, as the routes name them. A request that isn't named takes nothing but its address. */
export type Shapes = Record<string, Shape>;
