import { useEffect } from 'react';
import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPage } from '@/app/pages/MainPage';
import { updatePax } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';
import { ONE_ADULT } from './party';

interface Props {
  navigation: AnyNavigation;
  route: PageRoute;
}

/** Where to go for this money. The party that was chosen here doesn't stay for the flight search. */
export function DestinationScreen(props: Props) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(updatePax({ ...ONE_ADULT })), [dispatch]);
  return <MainPage {...props} />;
}

/** The same page by itself, away from a search for flights. */
export const DestinationPageScreen = () => <MainPage pageName="DestinationPage" />;
