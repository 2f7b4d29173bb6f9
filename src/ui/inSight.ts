import { Platform, type ViewStyle } from 'react-native';

/** Keeps the bar below a choice in sight where a browser window is too low for its page or sheet, which then scrolls as a whole. */
export const staysInSight = Platform.select<ViewStyle>({ web: { position: 'sticky', bottom: 0 } as object });

/** Cuts off what reaches beyond the edges, around such a bar: where that is hidden instead, a browser keeps the bar in its place. */
export const cutOff = Platform.select<ViewStyle>({
  web: { overflow: 'clip' } as object,
  default: { overflow: 'hidden' },
});
