import type { View } from 'react-native';

export interface ViewPicture {
  /** What the view shows, also the parts outside the screen, as the "data:" address of a JPEG picture. */
  take(view: View): Promise<string>;
}
