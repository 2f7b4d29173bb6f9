/** The files of the font families that the theme names. */
export interface FontFiles {
  /** Settles once every text can be drawn as it is meant. */
  load(): Promise<unknown>;
}
