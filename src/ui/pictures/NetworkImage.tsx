import { Image, ImageBackground, type ImageContentFit, type ImageProps, type ImageSource } from 'expo-image';
import { type ReactNode, useState } from 'react';
import {
  type ImageResizeMode,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { isWebAddress } from '@/core/navigation/links';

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

/** A picture from the app or the network. A network picture fades in when it has loaded; one that is gone leaves no frame. */
export function NetworkImage({ source, style, resizeMode, imageStyle, children, ...props }: Props) {
  const [gone, setGone] = useState<string>();
  if (!style) {
    const contentFit = fits[resizeMode ?? 'cover'];
    return children ? (
      <ImageBackground {...silent} {...props} source={source} contentFit={contentFit} imageStyle={imageStyle}>
        {children}
      </ImageBackground>
    ) : (
      <Image {...silent} {...props} source={source} contentFit={contentFit} style={imageStyle} />
    );
  }

  const { resizeMode: styledMode, ...box } = StyleSheet.flatten(style);
  const contentFit = fits[resizeMode ?? styledMode ?? 'cover'];
  if (typeof source === 'number') {
    return <Image {...silent} {...props} source={source} contentFit={contentFit} style={box} />;
  }
  const { uri } = source;
  // In a browser the app's own images have an address, too.
  const isKnown = isWebAddress(uri) || uri?.startsWith('/');
  if (!isKnown || uri === gone) return null;

  return (
    <View style={box as ViewStyle}>
      <Image
        {...silent}
        onError={() => setGone(uri)}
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
