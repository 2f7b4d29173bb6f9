import type { ComponentType } from 'react';
import { ScrollView } from 'react-native';
import { Background } from '@/ui/Background';

/** A module of a page as a screen of its own. */
export const scrolling =
  <Props extends object>(Module: ComponentType<Props>) =>
  (props: Props) => (
    <Background>
      <ScrollView>
        <Module {...props} />
      </ScrollView>
    </Background>
  );
