/** The page on which a provider asks who is there: another window of the browser, on phones the phone's own browser. */
export interface ProviderWindow {
  /** Brings the window to the front: it may lie behind others. */
  show: () => void;
  close: () => void;
}

type Listener = (open: ProviderWindow | undefined) => void;

let listener: Listener = () => undefined;
let current: ProviderWindow | undefined;

/** Calls back when the window opens, and without one as soon as it is gone. */
export const onProviderWindow = (next: Listener): void => {
  listener = next;
};

export const tellProviderWindow: Listener = (open) => {
  current = open;
  listener(open);
};

/** Closes the window of a login that its traveller has left. */
export const closeProviderWindow = () => current?.close();
