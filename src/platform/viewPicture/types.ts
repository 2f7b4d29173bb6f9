import type { View } from 'react-native';

export interface ViewPicture {
  /** Fetches the code that makes the picture: whoever wants one may have no network by then. */
  prepare(): void;
  /** What the view shows, also the parts outside the screen, as the "data:" address of a JPEG picture. */
  take(view: View): Promise<string>;
}
