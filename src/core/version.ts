type Version = readonly [major: number, minor: number, patch: number];

const SEMANTIC = /^(\d+)\.(\d+)\.(\d+)(?:[-+].*)?$/;

/** 2.1 becomes 2.1.0 and 3 becomes 3.0.0; a text with three parts or more stays as it is. */
function tryToConvertToSemver(text: string): string {
  const parts = text.split('.');
  return parts.length < 3 ? [...parts, '0', '0'].slice(0, 3).join('.') : text;
}

/** Nothing for a text that is no semantic version. */
export function parseVersion(text: string): Version | undefined {
  const [, major, minor, patch] = SEMANTIC.exec(tryToConvertToSemver(text)) ?? [];
  return major === undefined ? undefined : [Number(major), Number(minor), Number(patch)];
}

/** Below 0 when `a` is the older one, 0 when both are equal. */
export function compareVersions(a: Version, b: Version): number {
  return a[0] - b[0] || a[1] - b[1] || a[2] - b[2];
}
