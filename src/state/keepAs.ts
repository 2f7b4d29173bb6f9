/** The step of a reducer that keeps what an action carries in one field of its slice. */
export const keepAs =
  <Field extends string>(field: Field) =>
  <Slice extends { [Name in Field]?: unknown }>(
    state: Slice,
    { payload }: { payload: Slice[Field] },
  ): void => {
    state[field] = payload;
  };
