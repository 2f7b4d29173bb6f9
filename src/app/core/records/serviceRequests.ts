/*
 * Reads one service request and derives its type from the shape.
 */
import { anyText, givenKey, type Read, record, words } from '../shapes';

export const serviceRequest = record({ key: givenKey, code: anyText, description: words });
export type ServiceRequest = Read<typeof serviceRequest>;
