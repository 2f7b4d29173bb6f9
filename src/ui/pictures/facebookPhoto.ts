/** Whether a picture comes from the configured domain or one below it. Nobody else may see the token. */
function isServedBy(photoUrl: string, domain: string): boolean {
  const host = domain
    .replace(/^[a-z]+:\/\//i, '')
    .replace(/[/:].*$/, '')
    .toLowerCase();
  try {
    const { protocol, hostname } = new URL(photoUrl);
    return protocol === 'https:' && (hostname === host || hostname.endsWith(`.${host}`));
  } catch {
    return false;
  }
}

/** Facebook shows a profile picture only to somebody who is signed in there. */
export const needsFacebookToken = (photoUrl: string, domain: string | undefined): boolean =>
  !!domain && isServedBy(photoUrl, domain);

export const withFacebookToken = (photoUrl: string, token: string) =>
  `${photoUrl}${photoUrl.includes('?') ? '&' : '?'}access_token=${encodeURIComponent(token)}`;
