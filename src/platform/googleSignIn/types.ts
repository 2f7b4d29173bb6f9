export interface GoogleSignIn {
  configure(clients: { webClientId: string; iosClientId: string }): void;
}
