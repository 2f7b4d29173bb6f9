import { inLanguage, type Text } from '../../texts/text';

/** Pages of other companies have colours of their own, so that a traveller sees where they are. */
export interface Provider {
  name: string;
  color: string;
}

interface ProviderPage {
  provider: Provider;
  language: string;
  title: Text;
  /** What is paid, for whom: label and value. */
  facts?: readonly (readonly [Text, string])[];
  /** HTML of our own, below the facts. */
  body: string;
}

/** What may stand in HTML, of a text that came with a request. */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The frame of every page on which a payment provider's customers pay. */
export function providerPage({ provider, language, title, facts = [], body }: ProviderPage): string {
  const rows = facts.map(
    ([label, value]) => `<dt>${inLanguage(label, language)}</dt><dd>${escapeHtml(value)}</dd>`,
  );
  return `<!doctype html>
<html lang="${language.startsWith('vi') ? 'vi' : 'en'}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${provider.name}</title>
<style>
body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #1d2a44; background: #fff; }
header { padding: 14px 20px; background: ${provider.color}; color: #fff; font-weight: 600; }
main { padding: 16px 20px 24px; max-width: 420px; }
h1 { margin: 0 0 12px; font-size: 20px; }
dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 16px; margin: 0 0 16px; }
dt { color: #5b6780; }
dd { margin: 0; font-weight: 600; }
button { display: block; width: 100%; min-height: 44px; margin: 8px 0; font: inherit; border: 1px solid ${provider.color}; border-radius: 6px; background: #fff; color: ${provider.color}; }
button.main { background: ${provider.color}; color: #fff; }
small { color: #5b6780; }
</style>
</head>
<body>
<header>${provider.name}</header>
<main>
<h1>${inLanguage(title, language)}</h1>
<dl>${rows.join('')}</dl>
${body}
</main>
</body>
</html>`;
}

/** One button for each thing that can happen here. The form comes back to the address of its page. */
export function answerForm(answers: readonly (readonly [value: string, label: Text])[], language: string) {
  const buttons = answers.map(
    ([value, label], position) =>
      `<button${position === 0 ? ' class="main"' : ''} name="answer" value="${value}">${inLanguage(label, language)}</button>`,
  );
  return `<form method="post">${buttons.join('\n')}</form>`;
}
