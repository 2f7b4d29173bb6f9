import { VirtualizedListContextResetter } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext';

/**
 * Lets the lists of a dialog scroll by themselves. In a browser a list takes itself for a part of the page's
 * list that the dialog was opened from, and grows to its full length; React Native's own dialog prevents that.
 */
export const OwnScrolling = VirtualizedListContextResetter;
