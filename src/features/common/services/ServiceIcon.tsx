import { NetworkImage } from '@/ui/pictures/NetworkImage';

interface Props {
  /** A packaged picture, or the address of one. */
  uri?: number | string;
  size: number;
}

export const ServiceIcon = ({ uri, size }: Props) =>
  uri === undefined ? null : (
    <NetworkImage
      source={typeof uri === 'number' ? uri : { uri }}
      resizeMode="contain"
      style={{ width: size, height: size }}
    />
  );
