/*
 * Checks how listExtras turns a chosen bag into what a request sends.
 */
import { expect, test } from 'vitest';
import type { AncillaryChoice } from '../service/types';
import { listExtras } from './servicesChange';

test('requests name the flight of an extra as its airline does, and say nothing of our own', () => {
  const flight = { airlineCode: { code: 'MQ' }, flightNumber: '112', givenNumber: 'MQ0112' };
  const bag = {
    purchaseKey: 'bag',
    ancillaryItem: { key: 'bag-20', name: 'Bag' },
    requirementLocation: { flight },
    ownFlight: { flightCode: 'MQ112', index: 1, of: 2 },
  } as AncillaryChoice;
  // The airline's `givenNumber` replaces the plain 112 and is not sent itself. The item keeps its
  // key but loses its name, and `ownFlight` is gone.
  expect(listExtras({ extras: { Baggage: [bag] } })).toEqual([
    {
      purchaseKey: 'bag',
      ancillaryItem: { key: 'bag-20' },
      requirementLocation: { flight: { airlineCode: { code: 'MQ' }, flightNumber: 'MQ0112' } },
    },
  ]);
});
