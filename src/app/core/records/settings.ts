/** A setting of the reservation system. */
export interface OrsinaSetting {
  value?: string;
  error?: unknown;
}

export interface BusinessRules {
  VelaBoardingPassServiceEnabled?: boolean;
}
