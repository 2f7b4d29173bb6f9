import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { TypeCall } from '@/core/constants/enums';
import { flows } from '@/core/constants/flows';
import { LazyScreen } from '@/frame/navigation/LazyScreen';
import { CallbackHeader } from '@/frame/pages/CallbackHeader';
import { useGuardedPages } from '../leaving/GuardedPages';

const Stack = createNativeStackNavigator();

/** A route with the key of its title. Each area registers its own screens. */
export type StackRoute = [name: string, title: string, options?: NativeStackNavigationOptions];

/** The options of a page from which nobody should be tempted away. */
export const withoutMenu: NativeStackNavigationOptions = {
  header: (props) => <CallbackHeader {...props} showHeaderRight={false} />,
};

interface Props {
  typeCall: TypeCall;
  routes: readonly StackRoute[];
  /** The screens of routes whose name the registry knows as something else. */
  // biome-ignore lint/suspicious/noExplicitAny: the navigator hands each screen the parameters of its own route
  screens?: Record<string, ComponentType<any>>;
}

/** The pages of one way into a reservation. Each learns from its parameters which flow it is in. */
export function FlowStack({ typeCall, routes, screens = {} }: Props) {
  const guardedPage = useGuardedPages(flows[typeCall].reservation ?? 'myBooking');
  return (
    <Stack.Navigator
      screenOptions={{ header: (props) => <CallbackHeader {...props} /> }}
      screenLayout={guardedPage}
    >
      {routes.map(([name, title, options]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={screens[name] ?? LazyScreen}
          initialParams={{ typeCall }}
          options={{ title, ...options }}
        />
      ))}
    </Stack.Navigator>
  );
}
