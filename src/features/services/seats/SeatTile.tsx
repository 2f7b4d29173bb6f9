import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import type { SeatCell } from '@/core/records/services';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { inOwnColours } from '@/ui/ownColours';
import { Gradient } from '@/ui/pictures/Gradient';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { seatLabel } from './seatCells';
import { describeSeat, type SeenSeat } from './seatTexts';

interface Props extends SeenSeat {
  seat: SeatCell;
  kind: string;
  showsInfant: boolean;
  /** Whether it belongs to a cabin ahead of the traveller's own, which is drawn low. */
  isLow: boolean;
  /** Whether the Tab key stops here. Seats are reached with the arrow keys; the Tab key stops at one of them only. */
  isTabStop: boolean;
  hasFocus: boolean;
  /** Chooses the seat; absent on a map that is only looked at. */
  onPress?: (seat: SeatCell) => void;
}

const LOOKED_AT = { role: 'img' } as const;

/** One seat. A map has hundreds, so a press redraws only those whose plain properties change. */
export const SeatTile = memo(function SeatTile({ seat, place, onPress, ...props }: Props) {
  const area = useRef<View>(null);
  const { status, companion, hasFocus, isTabStop, isLow, format } = props;
  useEffect(() => {
    if (hasFocus) area.current?.focus();
  }, [hasFocus]);

  const isOpen = onPress && (status === 'free' || status === 'chosen');
  const common = {
    ref: area,
    style: [styles.place, isLow && styles.lowPlace],
    tabIndex: isTabStop ? (0 as const) : (-1 as const),
    'aria-label': describeSeat(seat, { place, status, companion, format }),
  };
  const picture = <SeatPicture seat={seat} {...props} />;

  // Most seats of a full flight can't be pressed; a plain view costs a fraction of a pressable one.
  return isOpen ? (
    <PressableArea
      {...common}
      isTile
      role="checkbox"
      aria-checked={status === 'chosen'}
      onPress={() => onPress(seat)}
    >
      {picture}
    </PressableArea>
  ) : (
    <View
      {...common}
      accessible
      {...(onPress
        ? ({ role: 'checkbox', 'aria-checked': false, 'aria-disabled': true } as const)
        : LOOKED_AT)}
    >
      {picture}
    </View>
  );
});

function SeatPicture({
  seat,
  status,
  kind,
  companion,
  showsInfant,
  isLow,
}: Pick<Props, 'seat' | 'status' | 'kind' | 'companion' | 'showsInfant' | 'isLow'>) {
  const colors = Colors.seat[kind] ?? Colors.seat.standard_seat;
  const [first, ...others] = colors ?? [];
  const isPlain = others.every((color) => color === first);
  const textColor = Colors.seatCellTextColor[kind] ?? Colors.txtMainColor;
  if (isLow) return <View style={[styles.seat, styles.low, { backgroundColor: first }]} />;

  const label = App.configsSeatMapLayout?.showSeatCellInfo && seatLabel(seat);
  const text = companion?.slice(0, 1).toLocaleUpperCase() ?? label;
  const isTakeable = status === 'free' || status === 'chosen';
  return (
    <View style={[styles.seat, { backgroundColor: first }, isTakeable && styles.cushion]}>
      {!isPlain && colors && <Gradient colors={colors} style={StyleSheet.absoluteFill} />}
      {showsInfant ? (
        <View style={[styles.infant, infantColors()]}>
          <Icon name="baby" size={13} color={Colors.seat.infant_seat_icon.iconColor} />
        </View>
      ) : text ? (
        <AppText numberOfLines={1} style={[styles.label, { color: textColor }]}>
          {text}
        </AppText>
      ) : (
        status === 'chosen' && <Icon name="tick" size={14} color={textColor} />
      )}
    </View>
  );
}

function infantColors() {
  const { borderColor, backgroundColor } = Colors.seat.infant_seat_icon;
  return { borderColor, backgroundColor };
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 3 },
  seat: {
    ...inOwnColours,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    width: '84%',
    maxWidth: 38,
    aspectRatio: 0.95,
    borderRadius: 8,
  },
  // Seats that can be had stand out by their form as well as by their colour.
  cushion: { borderBottomWidth: 5, borderBottomColor: '#00000033' },
  lowPlace: { paddingVertical: 2 },
  low: { height: 9, aspectRatio: undefined, borderRadius: 4 },
  infant: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 19,
    height: 19,
    borderWidth: 1,
    borderRadius: 10,
  },
  label: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
});
