import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { AirportRecord } from '@/app/core/records/reference';
import { getFetchFlightCheap, type LowestFares } from '@/state/booking/lowestFares';
import type { FlightSearchCriteria } from '@/state/booking/types';
import type { Month } from './months';

interface Options {
  months: readonly Month[];
  activeTab: number;
  criteria: FlightSearchCriteria;
  from: AirportRecord;
  to: AirportRecord;
  /** Told once, when the first answers are there, whatever they say. */
  onFirstAnswer: () => void;
}

const merge = (known: LowestFares, answers: readonly LowestFares[]): LowestFares => ({
  data: Object.assign({}, known.data, ...answers.map(({ data }) => data)),
  cheapestData: Object.assign({}, known.cheapestData, ...answers.map(({ cheapestData }) => cheapestData)),
});

/** The fares of the month on show and of its neighbours. A month that is loaded isn't asked for again. */
export function useLowestFares({ months, activeTab, criteria, from, to, onFirstAnswer }: Options) {
  const [fares, setFares] = useState<LowestFares>({ data: {}, cheapestData: {} });
  const hasAnswered = useRef(false);
  const isShown = useRef(true);

  const fetch = useEffectEvent((month: Month) => getFetchFlightCheap(month, criteria, from, to));
  const missingAround = useEffectEvent((tab: number) =>
    months.slice(Math.max(0, tab - 1), tab + 2).filter(({ dateTime }) => !fares.data[dateTime]),
  );
  const take = useEffectEvent((answers: readonly LowestFares[]) => {
    setFares((known) => merge(known, answers));
    if (!hasAnswered.current) onFirstAnswer();
    hasAnswered.current = true;
  });

  useEffect(() => {
    let isWanted = true;
    const requests = missingAround(activeTab).map(fetch);
    if (requests.length > 0) {
      void Promise.all(requests.map(({ promise }) => promise)).then((answers) => {
        if (isWanted) take(answers);
      });
    }
    return () => {
      isWanted = false;
      for (const { cancelRequest } of requests) cancelRequest();
    };
  }, [activeTab]);

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  async function tryAgain(month: Month) {
    setFares(({ data, cheapestData: { [month.dateTime]: _, ...others } }) => ({
      data,
      cheapestData: others,
    }));
    const answer = await getFetchFlightCheap(month, criteria, from, to).promise;
    if (isShown.current) setFares((known) => merge(known, [answer]));
  }

  return { fares, tryAgain };
}
