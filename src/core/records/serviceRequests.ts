/*
 * Reads a code with its key and description; the type follows the shape.
 */
import { anyText, keyIfAny, type Read, record, words } from '../shapes';

export const serviceRequest = record({ key: keyIfAny, code: anyText, description: words });
export type ServiceRequest = Read<typeof serviceRequest>;
