export interface ShownPage {
  /** What a browser shows as its address. */
  address: string;
  /** Missing where a press leaves the app. */
  goBack?: () => void;
}

export interface BackButton {
  /** Whatever opens above the page takes the presses until the returned function is called; the last one comes first. */
  take(onPress: () => void): () => void;
  /** The page gets the presses that nobody has taken. */
  follow(page: ShownPage): void;
}
