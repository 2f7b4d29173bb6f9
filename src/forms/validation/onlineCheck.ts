import { get } from 'react-hook-form';
import { backendClients } from '@/core/backends/clients';
import { createRegex } from '@/core/patterns';
import type { FormFieldDefinition, TextValidationRequest, ValueFromData } from '@/core/records/form';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { query } from '@/state/http';

type Values = Record<string, unknown>;

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Missing and blank values are left out; a value that isn't text can't be sent. */
function pick(values: Values, sources: readonly ValueFromData[]): Record<string, string> {
  const picked: Record<string, string> = {};
  for (const { key, valueFromDataKey } of sources) {
    const value: unknown = get(values, valueFromDataKey);
    if (value === undefined || value === null) continue;
    if (typeof value !== 'string') throw new Error(`${valueFromDataKey} holds no text`);
    if (value.trim()) picked[key] = value.trim();
  }
  return picked;
}

/** A value as one segment of a path. One or two dots alone would name another path, whatever the encoding. */
function asPathSegment(value: string): string {
  if (/^\.{1,2}$/.test(value)) throw new Error('The value cannot be part of a path');
  return encodeURIComponent(value);
}

type Render = (template: string, values: Values) => string;

async function loadTemplates(): Promise<Render> {
  const { Liquid } = await laterScripts.load(() => import('liquidjs'));
  const engine = new Liquid();
  return (template, values) => engine.parseAndRenderSync(template, values);
}

/** Each text is a template of its own, so that no typed value can change the structure around it. */
function fill(payload: unknown, render: (template: string) => string): unknown {
  if (typeof payload === 'string') return render(payload);
  if (Array.isArray(payload)) return payload.map((entry) => fill(entry, render));
  if (typeof payload !== 'object' || payload === null) return payload;
  return Object.fromEntries(Object.entries(payload).map(([key, value]) => [key, fill(value, render)]));
}

function buildBody(body: TextValidationRequest['body'], values: Values, render: Render): unknown {
  const sent = pick(values, body?.valuesFromDataKeys ?? []);
  try {
    return fill(body?.payload, (template) => render(template, sent));
  } catch {
    return undefined;
  }
}

async function ask(request: TextValidationRequest, values: Values): Promise<boolean> {
  const render = await loadTemplates();
  const segments = Object.entries(pick(values, request.pathParams)).map(([key, value]) => [
    key,
    asPathSegment(value),
  ]);
  const path = render(request.url, Object.fromEntries(segments));
  const { status } = await backendClients.velaApi.request({
    method: request.method,
    url: path + (query(pick(values, request.queryParams)) || '?'),
    data: request.method === 'get' ? undefined : buildBody(request.body, values, render),
  });
  return status >= 200 && status <= 299;
}

/**
 * Whether the backend accepts a text, a member number for example. It is asked during a submit only; while
 * the traveller types, the verdict of the last submit holds.
 */
export async function checkOnline(
  name: string,
  field: FormFieldDefinition,
  value: unknown,
  values: Values,
): Promise<boolean> {
  const text = trimmed(value);
  if (!text && !field.required) return true;
  if (!values.isSubmitting) return !get(values.formError, name);
  if (text.length < (field.minLength || 0) || text.length > (field.maxLength || Number.POSITIVE_INFINITY)) {
    return false;
  }
  if (!createRegex(field.validationRegex)?.test(text)) return false;
  if (!field.validationRequest) return true;
  return ask(field.validationRequest, values).catch(() => false);
}
