import { fromScript } from '@/core/lazily';

/** The parts that sheets hold. They arrive once home is there, and with the scripts of other pages that have such sheets. */
export const fromSheetScript = fromScript(() => import('@/sheetScript'));

export const prepareSheets = (): void => void fromSheetScript('ListChoose').preload();
