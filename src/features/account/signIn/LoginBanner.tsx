import { StyleSheet } from 'react-native';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

type Props = Pick<ModuleProps, 'data' | 'onPressUrl' | 'sizeItem'>;

const textsOf = ([post]: Props['data']) => post?.article.articleLanguages[0];

/** The picture at the top of a login page; it leads where its article does. */
export function BannerImageModalLogin({ data, onPressUrl, sizeItem }: Props) {
  const texts = textsOf(data);
  return (
    <PressableArea
      accessibilityLabel={texts?.articleLanguageTitle}
      onPress={() => data[0] && onPressUrl(data[0])}
    >
      <NetworkImage
        source={{ uri: texts?.articleLanguageImage }}
        style={{ width: '100%', height: sizeItem }}
      />
    </PressableArea>
  );
}

/** The same for a logo, shown whole. */
export function BannerImageModalLoginV2({ data, onPressUrl }: Props) {
  const texts = textsOf(data);
  return (
    <PressableArea
      accessibilityLabel={texts?.articleLanguageTitle}
      onPress={() => data[0] && onPressUrl(data[0])}
      style={styles.logo}
    >
      <NetworkImage
        source={{ uri: texts?.articleLanguageImage }}
        resizeMode="contain"
        style={{ width: '100%', height: '100%' }}
      />
    </PressableArea>
  );
}

const styles = StyleSheet.create({ logo: { alignSelf: 'center', width: '80%', aspectRatio: 2.5 } });
