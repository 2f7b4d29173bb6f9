import { clamp } from 'es-toolkit';
import { identity } from '@/platform/identity/identity';
import { percentOfHeight, percentOfWidth } from './screen';

/** A tablet's texts and icons grow with its width; a phone's are fixed, so that they stay readable. */
const phoneOrTablet = (points: number, tabletPercent: number) =>
  identity.isTablet ? percentOfWidth(tabletPercent) : points;

export const Dimensions = {
  heightHeader: clamp(percentOfHeight(6.5), 40, 60),
  heightHeaderHome: clamp(percentOfHeight(7.8), 40, 60),
  heightFooter: clamp(percentOfHeight(9.4), 50, 84),
  heightHeaderBottomSheet: clamp(percentOfHeight(7), 50, 70),
  heightFooterSheet: percentOfHeight(15),

  paddingMedium: percentOfWidth(6),
  paddingDefault: percentOfWidth(3),
  paddingSmall: percentOfWidth(2),
  paddingTiny: percentOfWidth(1),
  borderRadius: percentOfWidth(2),
  borderRadiusCard: percentOfWidth(2.5),

  iconTiny: phoneOrTablet(12, 4),
  iconSmall: phoneOrTablet(16, 4),
  iconNormal: phoneOrTablet(24, 5),

  /** The smallest letters of anything that is to be read. */
  textSmall: phoneOrTablet(12, 2),
  textNormal: phoneOrTablet(14, 3),
  textMedium: phoneOrTablet(16, 4),
  textBig: phoneOrTablet(18, 5),
  textHeader: phoneOrTablet(20, 6),
  /** Letters of what is read out at a gate. */
  textPass: phoneOrTablet(24, 7),
  textUltraBig: phoneOrTablet(28, 10),
};
