export interface LessMotion {
  /** Whether the traveller has asked their system for less motion: then things are where they belong at once. */
  isWished: () => boolean;
}
