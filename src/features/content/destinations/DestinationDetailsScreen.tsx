import { useEffect } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import type { Article } from '@/app/core/records/content';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { MainPage } from '@/app/pages/MainPage';
import { setArrival, setDeparture } from '@/state/booking/actions';
import type { DestinationSuggestion } from '@/state/destination/types';
import { useAppDispatch, useAppStore } from '@/state/hooks';
import { useArticle } from '../news/useArticle';
import { departureCodeOf, firstCode } from './destination';

export interface DestinationDetailsParams {
  destination?: DestinationSuggestion;
}

interface Props {
  navigation: AnyNavigation;
  route: { name: string; params?: DestinationDetailsParams };
}

export const DestinationDetailsScreen = (props: Props) => {
  const destination = props.route.params?.destination;
  return destination ? <DestinationDetails {...props} destination={destination} /> : null;
};

/** One place: its story, and the flights that lead there. The search starts from these airports. */
function DestinationDetails({ destination, ...props }: Props & { destination: DestinationSuggestion }) {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const { articleLanguage } = destination;
  const departureCode = departureCodeOf(destination);
  const arrivalCode = firstCode(destination.arrivalAirports);
  const { article } = useArticle(articleLanguage?.articleIdLink);

  useWhileSeen(() => {
    const { from, to, departures } = getState().booking;
    const airport = (code: string | undefined) =>
      departures[0]?.list.find(({ airportID }) => airportID === code) ?? null;
    const departure = airport(departureCode) ?? from;
    const arrival = airport(arrivalCode);
    if (departure?.airportID === from?.airportID && arrival?.airportID === to?.airportID) return;
    dispatch(setDeparture({ from: departure }));
    dispatch(setArrival({ to: arrival }));
  }, [departureCode, arrivalCode]);
  useEffect(() => () => void dispatch(setArrival({ to: null })), [dispatch]);

  const ownArticle: Article | undefined =
    articleLanguage && !articleLanguage.articleIdLink
      ? { articleName: '', articleLanguages: [articleLanguage] }
      : undefined;

  return (
    <MainPage
      {...props}
      pageProps={{ destination, newsDetail: article ?? ownArticle, isShowArticleHeaderImage: false }}
    />
  );
}
