import type { ComponentProps } from 'react';
import { ContentPage } from '@/app/pages/ContentPage';
import { MainPage } from '@/app/pages/MainPage';

/** How the traveller signs in, and the ways out. */
export const MyAccountPage = MainPage;

export const PersonalInformationPage = MainPage;

/** The list of trips scrolls by itself, so its page doesn't. */
export const FlightHistoryPage = (props: ComponentProps<typeof MainPage>) => (
  <ContentPage {...props} fillsScreen />
);
