import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { Answer, SandboxRequest } from './http';

const SMALLEST = 1000;
const wellCompressed = /text|javascript|json|svg|ttf/;

/** As real servers do: on a mobile network the app starts seconds earlier. */
export async function compress(answer: Answer, { headers }: SandboxRequest): Promise<Answer> {
  const { body = '', headers: about = {} } = answer;
  const isAccepted = /\bgzip\b/.test(String(headers['accept-encoding']));
  if (!isAccepted || body.length < SMALLEST || !wellCompressed.test(about['Content-Type'] ?? ''))
    return answer;
  return {
    ...answer,
    body: await promisify(gzip)(body),
    headers: { ...about, 'Content-Encoding': 'gzip' },
  };
}
