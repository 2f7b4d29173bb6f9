/** Asked of travellers, in the forms of a new booking and in a reservation; `key` is that of their passenger type. */
export const isInfant = ({ key }: { key: string }) => key === 'infant';
