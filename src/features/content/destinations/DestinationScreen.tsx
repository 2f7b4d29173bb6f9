import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPage } from '@/frame/pages/MainPage';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { updatePax } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';
import { ONE_ADULT } from './party';

/** Suggests where to go for a budget. The party that was chosen here doesn't stay for the flight search. */
export function DestinationScreen(props: ScreenProps) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(updatePax({ ...ONE_ADULT })), [dispatch]);

  const area = useRef<ScrollView>(null);
  const formEnd = useRef(0);
  const [searches, setSearches] = useState(0);
  // What a search has found stands below the form, on a small screen out of sight.
  const showFound = () => area.current?.scrollTo({ y: formEnd.current, animated: !lessMotion.isWished() });

  return (
    <MainPage
      {...props}
      refScrollView={area}
      onLayout={({ moduleTitleCode }, { nativeEvent: { layout } }) => {
        if (moduleTitleCode === 'DestinationBookingForm') formEnd.current = layout.y + layout.height;
      }}
      moduleProps={{
        DestinationBookingForm: { onSearch: () => setSearches((count) => count + 1) },
        DestinationSuggestions: { searches, onFound: showFound },
      }}
    />
  );
}

/** The suggestions for destinations as a page by itself, away from a search for flights. */
export const DestinationPageScreen = () => <MainPage pageName="DestinationPage" />;
