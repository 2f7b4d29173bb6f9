/** Whether a traveller in a passenger form or in a reservation is an infant; `key` is that of their passenger type. */
export const isInfant = ({ key }: { key: string }) => key === 'infant';
