/*
 * Gathers the stories as plain data, grouped in kinds, from which the catalogue draws its list and
 * finds the chosen component again. A new story needs only an entry here: its name under
 * `stories`, and a `Frame` if its kind wants a background or a store around it. The components are
 * imported directly, so loading this module loads all of them and runs whatever they do on import.
 */
import type { ComponentType, ReactNode } from 'react';
import { DestinationPageScreen } from '@/features/content/destinations/DestinationScreen';
import { LoginPaymentAurel } from '@/features/payment/bank/LoginPaymentAurel';
import { CenteredStory, MockStoreStory } from './frames';
import { NetworkInspector } from './network/NetworkInspector';
import { AppleAuthorizationTestground } from './stories/AppleAuthorizationTestground';
import { DeviceDataTestground } from './stories/DeviceDataTestground';
import { FlightsHistoryPreview } from './stories/FlightsHistoryPreview';
import { ModalContentPlayground } from './stories/ModalContentPlayground';
import { MultiTouchTestground } from './stories/MultiTouchTestground';
import { PaymentActionButtonsPlayground } from './stories/PaymentActionButtonsPlayground';
import { PaymentMethodsGrid, PaymentMethodsList } from './stories/PaymentMethodsStory';
import { HomeScreen, RegisterScreen } from './stories/screens';
import { ThreeDSecureTestHarness } from './threeDSecure/ThreeDSecureTestHarness';

interface StoryKind {
  /**
   * Heading in the list and half of the lookup. It has to be unique, since the catalogue takes the
   * first kind with that name and would never reach the stories of a second.
   */
  kind: string;
  /** The frame around each story of the kind. */
  Frame?: ComponentType<{ children: ReactNode }>;
  /**
   * From label to component. The catalogue draws a story without props, so one that needs some has
   * to be wrapped first. Labels appear in the order they are written, except that those which are
   * whole numbers would come first.
   */
  stories: Record<string, ComponentType>;
}

/** All there is to see, in the order of the list. */
export const storyKinds: readonly StoryKind[] = [
  {
    kind: 'Cybersource',
    Frame: CenteredStory,
    stories: { '3DS Payment Flow': ThreeDSecureTestHarness },
  },
  {
    kind: 'Screens',
    stories: {
      'Home Screen': HomeScreen,
      'Register Screen': RegisterScreen,
      'DestinationSuggestion Screen': DestinationPageScreen,
    },
  },
  {
    kind: 'Multi Touch Testground',
    Frame: CenteredStory,
    stories: { 'Multitouch buttons': MultiTouchTestground },
  },
  { kind: 'Modal Content', Frame: CenteredStory, stories: { Playground: ModalContentPlayground } },
  { kind: 'BrainTree SDK', Frame: CenteredStory, stories: { 'Collect Device Data': DeviceDataTestground } },
  {
    kind: 'Apple Authorization',
    Frame: CenteredStory,
    stories: { 'Apple Login Button': AppleAuthorizationTestground },
  },
  { kind: 'Network Logger', stories: { 'Network Logger': NetworkInspector } },
  { kind: 'Flights History', Frame: CenteredStory, stories: { 'Section List': FlightsHistoryPreview } },
  {
    kind: 'Payment methods',
    Frame: MockStoreStory,
    stories: { Grid: PaymentMethodsGrid, List: PaymentMethodsList },
  },
  { kind: 'Club wallet', Frame: CenteredStory, stories: { Login: LoginPaymentAurel } },
  { kind: 'Payment action buttons', stories: { 'With Tooltip': PaymentActionButtonsPlayground } },
];
