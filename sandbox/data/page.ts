import type { Text } from '../texts/text';
import type { Article, Post } from './article';

/** One module of a page. Without posts it is a module that the app fills by itself. */
export interface Slot {
  code: string;
  size?: 0 | 1 | 2;
  title?: Text;
  posts?: readonly Post[];
}

export interface Page {
  code: string;
  /** File name in sandbox/pictures. */
  background?: string;
  slots: readonly Slot[];
}

/** A page from its modules in their order; a module that needs nothing but its code may be given as a text. */
export function page(code: string, slots: readonly (string | Slot)[], background?: string): Page {
  return { code, background, slots: slots.map((slot) => (typeof slot === 'string' ? { code: slot } : slot)) };
}

export function postsOf(articles: readonly Article[]): Post[] {
  return articles.map((article) => ({ article }));
}

/** A module that shows one text. */
export function textSlot(
  code: string,
  id: string,
  html: Text,
  title: Text = ['', ''],
  olderHtml?: Text,
): Slot {
  return { code, posts: [{ article: { id, title, html, olderHtml } }] };
}
