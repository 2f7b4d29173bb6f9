/** Whether a picture comes from the configured domain or one below it. Nobody else may see the token. */
function isServedBy(photo: URL, domain: string): boolean {
  const host = domain
    .replace(/^[a-z]+:\/\//i, '')
    .replace(/[/:].*$/, '')
    .toLowerCase();
  return photo.protocol === 'https:' && (photo.hostname === host || photo.hostname.endsWith(`.${host}`));
}

/** Facebook shows a profile picture only to somebody who is signed in there. */
export function needsFacebookToken(photoUrl: string, domain: string | undefined): boolean {
  return !!domain && URL.canParse(photoUrl) && isServedBy(new URL(photoUrl), domain);
}

export const withFacebookToken = (photoUrl: string, token: string) =>
  `${photoUrl}${photoUrl.includes('?') ? '&' : '?'}access_token=${encodeURIComponent(token)}`;
