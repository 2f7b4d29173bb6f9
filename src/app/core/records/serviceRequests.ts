import { anyText, or, record, type Shape } from '../shapes';

export interface ServiceRequest {
  key: string;
  code: string;
  description: string;
}

export const serviceRequest: Shape<ServiceRequest> = record({
  key: anyText,
  code: anyText,
  description: or(anyText, ''),
});
