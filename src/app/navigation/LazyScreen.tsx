import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { Suspense } from 'react';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { findScreen } from '../registry';
import { NotThereYet } from './NotThereYet';

/** Draws the screen that a feature registered for the route. Its script loads when it is first shown. */
export function LazyScreen(props: { route: RouteProp<ParamListBase>; navigation: unknown }) {
  const Screen = findScreen(props.route.name) ?? NotThereYet;
  return (
    <Suspense fallback={<ActivityIndicator backgroundColor="transparent" />}>
      <Screen {...props} />
    </Suspense>
  );
}
