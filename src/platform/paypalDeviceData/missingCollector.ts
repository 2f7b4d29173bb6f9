/**
 * Returns the error rather than throwing it, so each caller writes its own `throw`.
 */
export const missingCollector = () =>
  new Error(
    "The package 'norvex-rn-paypal-utils' doesn't seem to be linked. Make sure: " +
      'it is installed and the app was built again afterwards.',
  );
