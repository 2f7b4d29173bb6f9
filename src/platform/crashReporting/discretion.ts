import { redactAddress } from '../networkInspector/redaction';

interface Breadcrumb {
  category?: string;
  message?: string;
  data?: Record<string, unknown>;
}

export interface Report {
  tags?: Record<string, unknown>;
  request?: { url?: string; headers?: Record<string, string> };
  extra?: Record<string, unknown>;
}

const ADDRESSES = ['url', 'from', 'to'];

/** What the reporter may tell of a traveller: where the app has failed, not who was there. */
export const discretion = {
  sendDefaultPii: false,

  beforeBreadcrumb<Crumb extends Breadcrumb>(crumb: Crumb): Crumb | null {
    const { category, message, data } = crumb;
    // The console may hold anything, whole requests among it.
    if (category === 'console') return null;
    return {
      ...crumb,
      // A button's name may be the traveller's.
      ...(message && category?.startsWith('ui.') && { message: message.replace(/\[[\w-]+="[^"]*"\]/g, '') }),
      ...(data && {
        data: Object.fromEntries(
          Object.entries(data).map(([name, value]) => [
            name,
            ADDRESSES.includes(name) && typeof value === 'string' ? redactAddress(value) : value,
          ]),
        ),
      }),
    };
  },

  beforeSend<Event extends Report>(event: Event): Event {
    const { request, extra: _, ...report } = event;
    return { ...report, ...(request?.url && { request: { url: redactAddress(request.url) } }) } as Event;
  },
};
