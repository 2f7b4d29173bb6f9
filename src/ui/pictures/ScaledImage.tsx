/*
 * Asks the image cache for the natural size of a picture and works out from it the size to draw.
 * Until that is known a placeholder with a spinner stands in; without an address, or when the size
 * can't be had, nothing is drawn. A change of address or of a wanted side starts this anew.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { type ColorValue, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { percentOfWidth } from '@/core/theme/screen';
import { imageCache } from '@/platform/imageCache/imageCache';
import type { ImageSize } from '@/platform/imageCache/types';
import { ActivityIndicator } from '../ActivityIndicator';

interface Props {
  source: { uri?: string };
  /** With only one of the two given, the other follows the picture. */
  width?: number;
  height?: number;
  style?: StyleProp<ImageStyle>;
  placeholderColor?: ColorValue;
  /** As high as the picture will be, where that is known: nothing moves when it comes. */
  placeholderHeight?: number;
}

function scaledSize(natural: ImageSize, width?: number, height?: number): ImageSize {
  // A width of 300 turns a picture of 600 by 400 into 300 by 200. A side of 0 counts as not given.
  if (width && !height) return { width, height: (width * natural.height) / natural.width };
  if (height && !width) return { width: (height * natural.width) / natural.height, height };
  return natural;
}

/** A network picture at its own proportions. */
export function ScaledImage({
  source,
  width,
  height,
  style,
  placeholderColor,
  placeholderHeight = 230,
}: Props) {
  const { uri } = source;
  const [size, setSize] = useState<ImageSize>();
  // Without an address it is gone from the first render, so no placeholder flashes up.
  const [isGone, setGone] = useState(!uri);

  useEffect(() => {
    // Otherwise a new picture would be drawn in the proportions of the one before until its own
    // size is known.
    setSize(undefined);
    setGone(!uri);
    if (!uri) return undefined;
    // An answer that comes after the address or a side has changed, or after unmounting, must not
    // set the state.
    let current = true;
    imageCache.sizeOf(uri).then(
      (natural) => current && setSize(scaledSize(natural, width, height)),
      () => current && setGone(true),
    );
    return () => {
      current = false;
    };
  }, [uri, width, height]);

  if (isGone) return null;
  // A height of 0 also keeps the placeholder.
  if (!size?.height) {
    return (
      <View style={[styles.placeholder, { height: placeholderHeight, backgroundColor: placeholderColor }]}>
        <ActivityIndicator />
      </View>
    );
  }
  // `style` comes last, so a width or height in it wins over the size worked out.
  return <Image accessibilityLabel="" source={source} contentFit="cover" style={[size, style]} />;
}

const styles = StyleSheet.create({ placeholder: { width: percentOfWidth(90) } });
