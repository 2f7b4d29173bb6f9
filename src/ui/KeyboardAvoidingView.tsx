import { type KeyboardAvoidingViewProps, Platform, KeyboardAvoidingView as PlatformView } from 'react-native';

/** Keeps its content above the keyboard. Only iOS needs it: on Android the whole app ends above it. */
export function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  const defaults: KeyboardAvoidingViewProps =
    Platform.OS === 'ios' ? { behavior: 'padding', keyboardVerticalOffset: 90 } : {};
  return <PlatformView {...defaults} {...props} />;
}
