import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';

interface PaymentRoute {
  /** The stack of a booking gives none unless it is a multi-city booking. */
  params?: { typeCall?: TypeCall | false };
}

/** The flow that a payment screen serves. */
export const flowOf = (route: PaymentRoute | undefined): TypeCall =>
  route?.params?.typeCall || TYPE_CALL.BOOKING;
