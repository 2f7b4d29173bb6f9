import { StyleSheet } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPage } from '@/app/pages/MainPage';
import { Module } from '@/app/pages/Module';
import { usePage } from '@/app/pages/usePage';
import { Background } from '@/ui/Background';
import { NotFound } from '@/ui/NotFound';

interface Props {
  navigation: AnyNavigation;
  route: object;
}

/** How the traveller signs in, and the ways out. */
export const MyAccountPage = (props: Props) => <MainPage pageName="MyAccount" {...props} />;

export const PersonalInformationPage = (props: Props) => (
  <MainPage pageName="PersonalInformation" {...props} />
);

/** The list of trips scrolls by itself, so its page doesn't. */
export function FlightHistoryPage({ navigation, route }: Props) {
  const page = usePage('FlightHistory');
  if (!page) return <NotFound />;
  return (
    <Background>
      {page.showAllGroupPages?.map((module, _, { length }) => (
        <Module
          key={module.moduleId}
          module={module}
          isAlone={length === 1}
          navigation={navigation}
          route={route}
          containerStyle={styles.module}
        />
      ))}
    </Background>
  );
}

const styles = StyleSheet.create({ module: { flex: 1 } });
