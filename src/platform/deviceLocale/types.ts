export interface DeviceLocale {
  /** The app's language that suits the device best, if one does. */
  bestOf(languageCodes: string[]): string | undefined;
  /** Turns the layout the way in which the device's best match among the app's languages is written. */
  layOutFor(languageCodes: string[]): void;
  /** Turns the layout again at each later start, where the device doesn't remember it. */
  keepLayoutFor(languageCodes: string[]): void;
  /** Tells screen readers in which language the app speaks. */
  speak(languageCode: string): void;
}
