/*
 * Keeps the lowest fares of the months in one state, loading them around the active tab. A change
 * of tab cancels the open requests and asks for what is still missing, and answers are merged into
 * the known fares, so months loaded earlier stay.
 */
import { useRef, useState } from 'react';
import type { AirportRecord } from '@/core/records/reference';
import { useWhileSeen } from '@/core/useWhileSeen';
import { getFetchFlightCheap, type LowestFares } from '@/state/booking/lowestFares';
import type { FlightSearchCriteria } from '@/state/booking/types';
import type { MonthTab } from './months';

interface Options {
  months: readonly MonthTab[];
  activeTab: number;
  criteria: FlightSearchCriteria;
  from: AirportRecord;
  to: AirportRecord;
  /** Told once, when the first answers are there, whatever they say. */
  onFirstAnswer: () => void;
}

/**
 * Builds new objects, and on the same key a later answer replaces what was known.
 */
const merge = (known: LowestFares, answers: readonly LowestFares[]): LowestFares => ({
  data: Object.assign({}, known.data, ...answers.map(({ data }) => data)),
  cheapestData: Object.assign({}, known.cheapestData, ...answers.map(({ cheapestData }) => cheapestData)),
});

/** The fares of the month on show and of its neighbours. A month that is loaded isn't asked for again. */
export function useLowestFares({ months, activeTab, criteria, from, to, onFirstAnswer }: Options) {
  const [fares, setFares] = useState<LowestFares>({ data: {}, cheapestData: {} });
  const hasAnswered = useRef(false);

  const fetch = (month: MonthTab) => getFetchFlightCheap(month, criteria, from, to);
  function take(answers: readonly LowestFares[]) {
    setFares((known) => merge(known, answers));
    if (!hasAnswered.current) onFirstAnswer();
    hasAnswered.current = true;
  }

  useWhileSeen(() => {
    // Belongs to this run of the effect: answers that arrive after its cleanup are dropped.
    let isWanted = true;
    // Tab 3 gives slice(2, 5), three months. Tab 0 gives slice(0, 2); a start of -1 would count
    // from the end of the list.
    const missing = months
      .slice(Math.max(0, activeTab - 1), activeTab + 2)
      .filter(({ dateTime }) => !fares.data[dateTime]);
    const requests = missing.map(fetch);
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

  async function tryAgain(month: MonthTab) {
    // Only the month's entry in cheapestData goes, so the old result isn't shown during the new
    // request.
    setFares(({ data, cheapestData: { [month.dateTime]: _, ...others } }) => ({
      data,
      cheapestData: others,
    }));
    const answer = await fetch(month).promise;
    setFares((known) => merge(known, [answer]));
  }

  return { fares, tryAgain };
}
