/** A record of the owner's that a field hands back with each value. */
export type FieldContext = Readonly<Record<string, unknown>>;
export type ValueReport = FieldContext & { readonly valid: boolean };

export const reportOf = (context: FieldContext | undefined, valid: boolean): ValueReport => ({
  ...context,
  valid,
});

/** What is wrong with a field: a text, or a form's error with its message. Anything empty is no error. */
export type FieldError = boolean | string | { message?: unknown } | null | undefined;

export const hasError = (error: FieldError) =>
  typeof error === 'object' ? Object.keys(error ?? {}).length > 0 : !!error;

export function messageOf(error: FieldError): string | undefined {
  const message = typeof error === 'object' ? error?.message : error;
  return typeof message === 'string' && message ? message : undefined;
}
