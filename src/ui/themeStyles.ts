/*
 * Builds one style sheet of small named styles, to be combined in style arrays. Spacings, sizes
 * and offsets aren't written out: `steppedStyle` reads each name in `steppedNames` as a property,
 * a side and a number of steps, and the results are spread into the sheet ahead of the handwritten
 * entries. A handwritten entry of the same name would therefore win. It is all worked out when the
 * module loads, so colours and fonts are fixed from then on.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';

/** Points of one step of the scale that spacings, sizes and offsets count in. */
const STEP = 4;

// biome-ignore format: a row for each family reads better
const steppedNames = [
  'm1', 'm2', 'mB1', 'mB2', 'mB3', 'mB4', 'mB5', 'mB6', 'mB7', 'mB8', 'mB10', 'mL0', 'mL1', 'mL2', 'mL3',
  'mR1', 'mR2', 'mR3', 'mR7', 'mS0', 'mT0_5', 'mT1', 'mT2', 'mT3', 'mT4', 'mT6', 'mT8', 'mT10', 'mT20',
  'mX1', 'mX2', 'mX3', 'mX4', 'mX5', 'mY1', 'mY2', 'mY3', 'mY4',
  'p0', 'p1', 'p2', 'p3', 'p4', 'p14', 'pB0_5', 'pB2', 'pB9', 'pL0', 'pL0_5', 'pL2', 'pR2', 'pT4',
  'pX1', 'pX2', 'pX3', 'pX4', 'pY0_5', 'pY1', 'pY2', 'pY3', 'pY4', 'pY6',
  'h0', 'h5', 'h6', 'h14', 'h52', 'w2', 'w4', 'w5', 'w8', 'w40',
  'bottom0', 'bottom1', 'bottom2', 'left3', 'right0', 'right3',
] as const;
/**
 * Comes from the list itself, so a name added there gets its type and its style together, and one
 * that isn't listed is a type error where it is used.
 */
type SteppedName = (typeof steppedNames)[number];

// biome-ignore format: two short tables
const properties: Record<string, string> = {
  m: 'margin', p: 'padding', h: 'height', w: 'width', bottom: 'bottom', left: 'left', right: 'right',
};
// biome-ignore format: two short tables
const sides: Record<string, string> = {
  X: 'Horizontal', Y: 'Vertical', T: 'Top', B: 'Bottom', L: 'Left', R: 'Right', S: 'Start',
};

/** "mT0_5" is a top margin of half a step. */
function steppedStyle(name: SteppedName): ViewStyle {
  // Lower case letters are the property, one capital the side, digits the steps: `pX4` gives p, X
  // and 4, while `bottom2` has no side. A name that doesn't match as a whole, or whose first part
  // is missing from `properties`, raises no error but ends up under a key that starts with
  // "undefined".
  const [, property = '', side = '', steps = ''] = /^([a-z]+)([A-Z]?)([\d_]+)$/.exec(name) ?? [];
  // The underscore stands for the decimal point, which a plain property name can't hold: `mT0_5`
  // becomes marginTop 0.5 * 4 = 2, and `mB10` marginBottom 40. Without a side the property stands
  // alone, so `h14` is a height of 56.
  return { [`${properties[property]}${sides[side] ?? ''}`]: Number(steps.replace('_', '.')) * STEP };
}

/**
 * `Object.fromEntries` forgets which keys it was given; the cast brings them back, so that the
 * compiler knows `ThemeStyles.mT3`.
 */
const stepped = Object.fromEntries(steppedNames.map((name) => [name, steppedStyle(name)])) as Record<
  SteppedName,
  ViewStyle
>;

const ground = (backgroundColor: string): ViewStyle => ({ backgroundColor });
const ink = (color: string): TextStyle => ({ color });
/**
 * Line height is in points here, not a multiple of the font size as a bare number is in CSS.
 * `leading4` or `leadingNormal` replace it when they stand later in a style array.
 */
const size = (fontSize: number, lineHeight: number): TextStyle => ({ fontSize, lineHeight });
/**
 * Sets no weight: medium and bold are font families of their own.
 */
const face = (fontFamily: string): TextStyle => ({ fontFamily });

/**
 * Shared by backgrounds, borders and text, so that a gray changes in all of them at once.
 */
const grays = { 200: '#E5E7EB', 300: '#D1D5DB', 400: '#9CA3AF', 500: '#6B7280' };

/** Small named styles to lay out a screen with. */
export const ThemeStyles = StyleSheet.create({
  ...stepped,

  bgPrimary: ground(Colors.primaryColor),
  bgPrimaryContrast: ground(Colors.accentColor),
  bgPrimaryDark: ground(Colors.primaryColorDark),
  bgSecondary: ground(Colors.secondaryColor),
  bgBlack: ground(Colors.black),
  bgInfo: ground(Colors.textOnPrimary),
  bgPaper: ground(Colors.defaultBackground),
  bgSuccess: ground(Colors.activeColor),
  bgWhite: ground('#ffffff'),
  bgTransparent: ground('transparent'),
  bgError: ground('#DC2626'),
  bgWarning: ground('#F59E0B'),
  bgFocused: ground('#E0F2F1'),
  bgGray200: ground(grays[200]),
  bgGray300: ground(grays[300]),
  bgGray400: ground(grays[400]),
  bgGray500: ground(grays[500]),
  borderPrimary: { borderColor: Colors.primaryColor },
  borderGray400: { borderColor: grays[400] },
  textPrimary: ink(Colors.primaryColor),
  textBlack: ink(Colors.black),
  textWhite: ink('#ffffff'),
  textError: ink('#DC2626'),
  textGray500: ink(grays[500]),

  border: { borderWidth: StyleSheet.hairlineWidth },
  border0_5: { borderWidth: 0.5 * STEP },
  borderB0_5: { borderBottomWidth: 0.5 * STEP },
  borderB1: { borderBottomWidth: STEP },
  rounded: { borderRadius: 8 },
  roundedSm: { borderRadius: 4 },
  roundedT: { borderTopLeftRadius: 4, borderTopRightRadius: 4 },
  roundedTSm: { borderTopLeftRadius: 2, borderTopRightRadius: 2 },
  roundedFull: { borderRadius: 9999 },

  hFull: { height: '100%' },
  wFull: { width: '100%' },
  absolute: { position: 'absolute' },
  inset0: { top: 0, right: 0, bottom: 0, left: 0 },

  flex1: { flex: 1 },
  flex3: { flex: 3 },
  flexRow: { flexDirection: 'row' },
  flexCol: { flexDirection: 'column' },
  flexWrap: { flexWrap: 'wrap' },
  flexGrow1: { flexGrow: 1 },
  flexShrink1: { flexShrink: 1 },
  itemsCenter: { alignItems: 'center' },
  itemsStart: { alignItems: 'flex-start' },
  itemsEnd: { alignItems: 'flex-end' },
  justifyCenter: { justifyContent: 'center' },
  justifyBetween: { justifyContent: 'space-between' },
  justifyStart: { justifyContent: 'flex-start' },
  justifyEnd: { justifyContent: 'flex-end' },
  selfCenter: { alignSelf: 'center' },
  selfStart: { alignSelf: 'flex-start' },
  selfEnd: { alignSelf: 'flex-end' },
  alignCenter: { alignContent: 'center' },
  overflowHidden: { overflow: 'hidden' },
  displayNone: { display: 'none' },

  textXxs: size(10, 14),
  textXs: size(12, 16),
  textSm: size(14, 20),
  textBase: size(16, 24),
  textLg: size(18, 26),
  textXl: size(20, 28),
  text2xl: size(24, 32),
  text3xl: size(30, 38),
  textCenter: { textAlign: 'center' },
  textRight: { textAlign: 'right' },
  uppercase: { textTransform: 'uppercase' },
  capitalize: { textTransform: 'capitalize' },
  underline: { textDecorationLine: 'underline' },
  leading4: { lineHeight: 16 },
  leadingNormal: { lineHeight: 24 },

  opacity25: { opacity: 0.25 },
  opacity30: { opacity: 0.3 },
  opacity40: { opacity: 0.4 },
  opacity50: { opacity: 0.5 },
  shadowLg: { boxShadow: '0 10px 15px rgba(0, 0, 0, 0.1)' },

  statusBar: ground('transparent'),
  fontMono: face(Fonts.KoHo_Regular),
  fontMonoMedium: face(Fonts.KoHo_Medium),
  fontMonoBold: face(Fonts.KoHo_Bold),
  fontSansMedium: face(Fonts.PromotionText_Medium),
  fontSansBold: face(Fonts.PromotionText_Bold),
});
