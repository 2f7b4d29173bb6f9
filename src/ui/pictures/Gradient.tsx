import { LinearGradient } from 'expo-linear-gradient';
import type { ColorValue, ViewProps } from 'react-native';

interface Props extends ViewProps {
  /** In the direction of the angle. A single colour gives a plain ground. */
  colors: ColorValue | readonly ColorValue[];
  /** In degrees: 0 runs upwards, 90 from left to right. */
  angle?: number;
}

/** Turns an angle into the corners that the gradient view asks for. */
function ends(angle: number) {
  const radians = (angle * Math.PI) / 180;
  const [x, y] = [Math.sin(radians), -Math.cos(radians)];
  const half = (Math.abs(x) + Math.abs(y)) / 2;
  return {
    start: { x: 0.5 - x * half, y: 0.5 - y * half },
    end: { x: 0.5 + x * half, y: 0.5 + y * half },
  };
}

export function Gradient({ colors, angle = 90, ...props }: Props) {
  const [first = 'transparent', second = first, ...rest] = Array.isArray(colors) ? colors : [colors];
  return <LinearGradient {...props} {...ends(angle)} colors={[first, second, ...rest]} />;
}
