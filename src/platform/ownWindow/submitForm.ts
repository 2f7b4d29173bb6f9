import type { OutsidePage } from './types';

/** Sends a form into a frame or window, as if somebody had pressed its button there. */
export function submitForm({ uri, body }: OutsidePage, target: string): void {
  const form = document.createElement('form');
  form.method = 'post';
  form.action = uri;
  form.target = target;
  for (const [name, value] of new URLSearchParams(body)) {
    form.append(Object.assign(document.createElement('input'), { type: 'hidden', name, value }));
  }
  document.body.append(form);
  form.submit();
  form.remove();
}
