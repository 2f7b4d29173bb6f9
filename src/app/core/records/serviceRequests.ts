import { anyText, type Read, record, words } from '../shapes';

export const serviceRequest = record({ key: anyText, code: anyText, description: words });
export type ServiceRequest = Read<typeof serviceRequest>;
