import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';

export interface FlowParams {
  /** The stack of a new booking gives no flow, unless it is a multi-city booking. */
  typeCall?: TypeCall | false;
}

/** The flow that a payment screen serves. */
export const flowOf = (route: { params?: FlowParams } | undefined): TypeCall =>
  route?.params?.typeCall || TYPE_CALL.BOOKING;
