import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';
import { findScreen } from '@/frame/registry';

/** A real screen of the app, with nothing that a route would bring. */
function ScreenStory({ name }: { name: 'Register' | 'Home' }) {
  const navigation = use(NavigationContext);
  const Screen = findScreen(name);
  return Screen ? <Screen navigation={navigation} route={{ name }} /> : null;
}

export const HomeScreen = () => <ScreenStory name="Home" />;
export const RegisterScreen = () => <ScreenStory name="Register" />;
