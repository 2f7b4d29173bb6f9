import { Platform } from 'react-native';
import { useWhileSeen } from '@/core/useWhileSeen';

const appTitle = Platform.OS === 'web' && typeof document !== 'undefined' ? document.title : '';

/** Titles of the pages and sheets that show, the topmost last. */
let titles: { text: string }[] = [];

function show(next: typeof titles): void {
  titles = next;
  const top = titles.at(-1);
  document.title = top ? `${top.text.replaceAll('\n', ' ')} – ${appTitle}` : appTitle;
}

/** The browser's own title says where one is. */
export function usePageTitle(text: string | undefined): void {
  useWhileSeen(() => {
    if (Platform.OS !== 'web' || !text) return undefined;
    const title = { text };
    show([...titles, title]);
    return () => show(titles.filter((other) => other !== title));
  }, [text]);
}
