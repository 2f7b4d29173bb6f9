import { Suspense } from 'react';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { findScreen } from '../registry';
import { NotThereYet } from './NotThereYet';

type Wrapped = ReturnType<typeof wrap>;
const wrapped = new Map<string, Wrapped>();

function wrap(name: string) {
  return function LazyScreen(props: object) {
    const Screen = findScreen(name) ?? NotThereYet;
    return (
      <Suspense fallback={<ActivityIndicator />}>
        <Screen {...props} />
      </Suspense>
    );
  };
}

/** The registered screen of a route. Its script loads when the route is first shown. */
export function screenOf(name: string): Wrapped {
  const known = wrapped.get(name) ?? wrap(name);
  wrapped.set(name, known);
  return known;
}
