import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { openPost } from '@/core/navigation/openLink';
import { percentOfHeight } from '@/core/theme/screen';
import { useFetched } from '@/frame/hooks/useFetched';
import { useTapBurst } from '@/frame/hooks/useTapBurst';
import { identity } from '@/platform/identity/identity';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { fetchLogo, initialLogo } from './airlineLogo';

const TAPS_FOR_DEVELOPERS = 5;

/** The airline's logo. Several quick taps are the developers' way into the story catalogue. */
export function HeaderLogo({ changeMode }: { changeMode: () => void }) {
  const [first] = useState(initialLogo);
  // The logo stays as it was at the start, whatever the language becomes.
  const { data: logo = first } = useFetched('logo', fetchLogo);

  const { source, width, marginLeft, article } = logo;

  const tap = useTapBurst((taps) => {
    if (taps === 1 && article) openPost({ article });
    else if (taps >= TAPS_FOR_DEVELOPERS) changeMode();
  });

  return (
    <>
      {marginLeft && <View style={[styles.before, { width: marginLeft }]} />}
      <PressableArea
        accessibilityRole={article ? 'link' : 'image'}
        accessibilityLabel={identity.appName}
        onPress={tap}
        repeats
        // Without a link a tap does nothing that a traveller would want to reach by keyboard.
        focusable={Boolean(article)}
        style={[styles.area, { width }]}
      >
        {source && <Image source={source} resizeMode="contain" style={styles.logo} />}
      </PressableArea>
    </>
  );
}

const styles = StyleSheet.create({
  // The logo stands in the middle only where the buttons leave it room: it ends where they begin.
  before: { flexShrink: 1000 },
  area: { flexShrink: 1 },
  logo: { width: '100%', height: percentOfHeight(4.5) },
});
