import type { MeasuredPost } from '@/frame/pages/moduleProps';

const ratioOf = ({ width, height }: MeasuredPost) => (height ?? 0) / (width ?? 1);

const positive = (value: number) => (value > 0 && Number.isFinite(value) ? value : undefined);

/** Height over width of the picture that needs the most room. */
export const steepestRatio = (posts: readonly MeasuredPost[]) => positive(Math.max(...posts.map(ratioOf)));

/** Height over width of the picture with the most rows of pixels. */
export function tallestRatio(posts: readonly MeasuredPost[]): number | undefined {
  const [first, ...rest] = posts;
  if (!first) return undefined;
  return positive(
    ratioOf(
      rest.reduce((tallest, post) => ((post.height ?? 0) > (tallest.height ?? 0) ? post : tallest), first),
    ),
  );
}
