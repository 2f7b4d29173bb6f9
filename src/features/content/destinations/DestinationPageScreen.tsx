import { MainPage } from '@/app/pages/MainPage';

/** The page of places by itself, away from a search for flights. */
export const DestinationPageScreen = () => <MainPage pageName="DestinationPage" />;
