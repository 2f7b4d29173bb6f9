/*
 * Builds four stack navigators for content pages out of short route lists. One factory takes a
 * list of name, title and component and returns a navigator component, which draws the same
 * callback header over each of its screens. The title in a route becomes the screen's title
 * option, so it reaches the header through the props that the navigator hands over. No initial
 * route is named, so each stack opens on the first entry of its list and the order of entries
 * matters.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { CallbackHeader } from '@/frame/pages/CallbackHeader';
import { MainPage } from '@/frame/pages/MainPage';
import { DestinationDetailsScreen } from './destinations/DestinationDetailsScreen';
import { DestinationScreen } from './destinations/DestinationScreen';
import { ModuleFlightStatusDetail } from './flightStatus/ModuleFlightStatusDetail';
import { ModuleFlightStatusResult } from './flightStatus/ModuleFlightStatusResult';
import { NewsDetail } from './news/NewsDetail';
import { scrolling } from './scrolling';

// biome-ignore lint/suspicious/noExplicitAny: each screen knows the parameters of its own route
type ContentRoute = [name: string, title: string, screen: ComponentType<any>];

/**
 * Shared by all four stacks, since it only supplies the Navigator and Screen components. The
 * navigation state belongs to each mounted navigator.
 */
const Stack = createNativeStackNavigator();

/** A navigator for content pages that lead from one to the next. */
const contentStack = (routes: readonly ContentRoute[]) => () => (
  <Stack.Navigator screenOptions={{ header: (props) => <CallbackHeader {...props} /> }}>
    {routes.map(([name, title, screen]) => (
      <Stack.Screen key={name} name={name} component={screen} options={{ title }} />
    ))}
  </Stack.Navigator>
);

export const NewsStack = contentStack([
  ['News', 'news', MainPage],
  ['NewsDetail', 'news_detail', NewsDetail],
]);

export const FaqStack = contentStack([
  ['FAQ', 'FAQ', MainPage],
  ['FAQDetail', 'FAQDetail', MainPage],
]);

/**
 * The scrolling wrappers are made once, while the module loads. Calling scrolling within a render
 * could give React a new component type each time, which would remount the screen and drop its
 * state.
 */
export const FlightStatusStack = contentStack([
  ['FlightStatusScreen', 'flight_status', MainPage],
  ['FlightStatusResult', 'flight_status', scrolling(ModuleFlightStatusResult)],
  ['FlightStatusDetail', 'flight_status', scrolling(ModuleFlightStatusDetail)],
]);

export const DestinationStack = contentStack([
  ['Destination', 'titleDestination', DestinationScreen],
  ['DestinationDetails', 'titleDestination', DestinationDetailsScreen],
]);
