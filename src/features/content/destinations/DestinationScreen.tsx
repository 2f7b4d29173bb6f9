import { useEffect } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPage } from '@/app/pages/MainPage';
import { updatePax } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';
import { ONE_ADULT } from './party';

interface Props {
  navigation: AnyNavigation;
  route: object;
}

/** Where to go for this money. The party that was chosen here doesn't stay for the flight search. */
export function DestinationScreen(props: Props) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(updatePax({ ...ONE_ADULT })), [dispatch]);
  return <MainPage pageName="DestinationPage" {...props} />;
}
