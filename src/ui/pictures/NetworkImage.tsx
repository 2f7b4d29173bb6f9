import { NavigationContext } from '@react-navigation/native';
import { Image, ImageBackground, type ImageContentFit, type ImageProps, type ImageSource } from 'expo-image';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import {
  type ImageResizeMode,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { isWebAddress } from '@/core/navigation/links';
import { connection } from '@/platform/connection/connection';
import { imageCache } from '@/platform/imageCache/imageCache';

interface Props extends Omit<ImageProps, 'source' | 'style' | 'resizeMode' | 'children'> {
  /** One of the app's own images, or an address. */
  source: ImageSource | number;
  resizeMode?: ImageResizeMode;
  style?: StyleProp<ImageStyle>;
  /** Of the picture inside its box. */
  imageStyle?: StyleProp<ImageStyle>;
  /** Drawn over a picture without `style`. */
  children?: ReactNode;
}

const fits: Record<ImageResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'cover',
  none: 'none',
};

/** Pictures are silent unless they are given a label: most only decorate. expo-image 57 forgets `alt` in browsers. */
const silent = { accessibilityLabel: '' };

/** The address of a picture that couldn't be had. It is asked for again when the connection is back, or the page is seen again. */
function useGone() {
  const [gone, setGone] = useState<string>();
  const page = useContext(NavigationContext);
  useEffect(() => {
    if (!gone) return undefined;
    // Until it has come it takes no room: what stands below would move down, and up again.
    const askAgain = () =>
      void imageCache.sizeOf(gone).then(
        () => setGone(undefined),
        () => undefined,
      );
    const stops = [connection.onBack(askAgain), page?.addListener('focus', askAgain)];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [gone, page]);
  return [gone, setGone] as const;
}

/** A picture from the app or the network. A network picture fades in when it has loaded; one that is gone leaves no frame. */
export function NetworkImage({ source, style, resizeMode, imageStyle, children, ...props }: Props) {
  const [gone, setGone] = useGone();
  const address = typeof source === 'number' ? undefined : source.uri;
  const isGone = gone !== undefined && address === gone;
  if (!style) {
    const picture = {
      ...silent,
      onError: () => setGone(address),
      ...props,
      source: isGone ? undefined : source,
      contentFit: fits[resizeMode ?? 'cover'],
    };
    return children ? (
      <ImageBackground {...picture} imageStyle={imageStyle}>
        {children}
      </ImageBackground>
    ) : (
      <Image {...picture} style={imageStyle} />
    );
  }

  const { resizeMode: styledMode, ...box } = StyleSheet.flatten(style);
  const contentFit = fits[resizeMode ?? styledMode ?? 'cover'];
  if (typeof source === 'number') {
    return <Image {...silent} {...props} source={source} contentFit={contentFit} style={box} />;
  }
  // In a browser the app's own images have an address, too.
  const isKnown = isWebAddress(address) || address?.startsWith('/');
  if (!isKnown || isGone) return null;

  return (
    <View style={box as ViewStyle}>
      <Image
        {...silent}
        onError={() => setGone(address)}
        {...props}
        source={source}
        contentFit={contentFit}
        transition={500}
        style={[styles.fill, imageStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
