/*
 * Draws initials in a frame and lays the photo over them once there is an address to load. Some
 * photos can be fetched only with a Facebook token; `useVisiblePhoto` holds their address back
 * until the token has been added to it. So the initials serve both while waiting and when no token
 * comes.
 */
import { Image, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SETTING } from '@/core/settings';
import { Colors } from '@/core/theme/colors';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { AppText } from '../text/AppText';
import { needsFacebookToken, withFacebookToken } from './facebookPhoto';
import { initialsOf } from './initials';

interface Props {
  displayName?: string;
  /** Used without a display name. */
  firstName?: string;
  lastName?: string;
  photoUrl?: string;
  size: number;
  rounded?: boolean;
  titleColor?: ColorValue;
  borderColor?: ColorValue;
  /**
   * Can change how the photo fits and fades in, but not its source or its place.
   */
  imageProps?: Omit<ImageProps, 'source' | 'style'>;
  /**
   * Replaces the whole frame: width, height, border and rounding must then come from here, and
   * `size` settles only the letters.
   */
  style?: StyleProp<ViewStyle>;
}

function useVisiblePhoto(photoUrl: string | undefined): string | undefined {
  const isLocked = !!photoUrl && needsFacebookToken(photoUrl, SETTING.facebookPhotoEndpoint);
  const [unlocked, setUnlocked] = useState<string>();

  useEffect(() => {
    // An address unlocked for the photo before must not be shown for this one.
    setUnlocked(undefined);
    if (!isLocked) return undefined;
    // Turns false on cleanup, so that a late token can't unlock a photo that has been replaced.
    let current = true;
    facebookSignIn
      .accessToken()
      .then((token) => current && setUnlocked(token && withFacebookToken(photoUrl, token)), console.error);
    return () => {
      current = false;
    };
  }, [photoUrl, isLocked]);

  // A locked photo is never given out without its token; a failed request is logged and leaves
  // this undefined.
  return isLocked ? unlocked : photoUrl;
}

/** The traveller's picture, or the initials while there is none. */
export function UserAvatar({
  photoUrl,
  size,
  rounded = true,
  titleColor = Colors.homeHeaderBarContentColor,
  borderColor = Colors.homeHeaderBarContentColor,
  imageProps,
  style,
  ...name
}: Props) {
  const photo = useVisiblePhoto(photoUrl);
  // A `size` of 50 gives a diameter of 45 and a border of 2.5; from 80 on the border stays at 4.
  const diameter = 0.9 * size;
  const frame = {
    width: diameter,
    height: diameter,
    borderWidth: Math.min(0.05 * size, 4),
    borderColor,
    borderRadius: rounded ? diameter / 2 : 0,
  };

  return (
    <View style={[styles.avatar, style ?? frame]}>
      <AppText isStrong style={{ color: titleColor, fontSize: 0.4 * size }}>
        {initialsOf(name)}
      </AppText>
      {photo && (
        <Image
          accessibilityLabel=""
          contentFit="cover"
          transition={200}
          {...imageProps}
          source={photo}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

/**
 * The photo fills the frame as a rectangle; hiding the overflow cuts it to the rounded corners.
 */
const styles = StyleSheet.create({
  avatar: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
