/*
 * Turns a text into the modules of a QR code and draws the dark ones as a single path on a white
 * ground.
 */
import { useMemo } from 'react';
import Svg, { Path } from 'react-native-svg';
import { toQR } from 'toqr';
import { inOwnColours } from '../ownColours';

interface Props {
  /** What a scanner reads. */
  value: string;
  size: number;
  accessibilityLabel: string;
}

/** Light modules around the code, without which scanners don't find it. */
const QUIET_ZONE = 4;

export function QrCode({ value, size, accessibilityLabel }: Props) {
  const { path, width } = useMemo(() => {
    const modules = toQR(value);
    // The modules come as one flat list, row after row, of a square: 441 of them make a side of
    // 21.
    const side = Math.sqrt(modules.length);
    // With a side of 21, position 23 is column 2 of row 1: `M2 1h1v1h-1z`.
    const squares = Array.from(modules, (isDark, position) =>
      isDark ? `M${position % side} ${Math.floor(position / side)}h1v1h-1z` : '',
    );
    // The quiet zone counts on both sides: 21 becomes 29.
    return { path: squares.join(''), width: side + 2 * QUIET_ZONE };
  }, [value]);

  return (
    <Svg
      width={size}
      height={size}
      viewBox={`${-QUIET_ZONE} ${-QUIET_ZONE} ${width} ${width}`}
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      style={[inOwnColours]}
    >
      <Path d={`M${-QUIET_ZONE} ${-QUIET_ZONE}h${width}v${width}h${-width}z`} fill="#FFFFFF" />
      <Path d={path} fill="#000000" />
    </Svg>
  );
}
