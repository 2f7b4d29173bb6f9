/** A new version 4 UUID from the system's secure source. */
export type RandomUuid = () => string;
