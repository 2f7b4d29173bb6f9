import { actionsMainInit } from '@/core/facade';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

/**
 * Keeps the facade that code outside the components reads in step with the store. Done while drawing:
 * the components below read parameters in their own first drawing.
 */
export function useFacade(): void {
  const dispatch = useAppDispatch();
  const pages = useAppSelector((state) => state.main.pages);
  const params = useAppSelector((state) => state.main.params);
  const departures = useAppSelector((state) => state.booking.departures);
  const codePushUpdateInfo = useAppSelector((state) => state.system.codePushUpdateInfo);
  actionsMainInit({ pages, params, departures, codePushUpdateInfo, dispatch });
}
