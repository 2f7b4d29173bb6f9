import type { ComponentType } from 'react';
import { ScrollView } from 'react-native';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';

/** A module of a page as a screen of its own. */
export const scrolling =
  <Props extends object>(Module: ComponentType<Props>) =>
  (props: Props) => {
    // Another language draws the module anew, as it does those on the airline's pages.
    useAppSelector(({ system }) => system.dataLangs);
    return (
      <Background>
        <ScrollView>
          <Module {...props} />
        </ScrollView>
      </Background>
    );
  };
