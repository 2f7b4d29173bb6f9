import { StyleSheet } from 'react-native';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

type Props = Pick<ModuleProps, 'data' | 'onPressUrl' | 'sizeItem'>;

const textsOf = ([post]: Props['data']) => post?.article.articleLanguages[0];

/** What makes a picture a link. One that leads nowhere can't be pressed. */
const pressOf = ({ data, onPressUrl }: Props) => {
  const [post] = data;
  const texts = textsOf(data);
  return {
    disabled: !texts?.articleLanguageLink,
    accessibilityRole: texts?.articleLanguageLink ? 'link' : 'image',
    accessibilityLabel: texts?.articleLanguageTitle,
    onPress: () => post && onPressUrl(post),
  } as const;
};

/** The picture at the top of a login page; it leads where its article does. */
export const BannerImageModalLogin = (props: Props) => (
  <PressableArea {...pressOf(props)}>
    <NetworkImage
      source={{ uri: textsOf(props.data)?.articleLanguageImage }}
      style={{ width: '100%', height: props.sizeItem }}
    />
  </PressableArea>
);

/** The logo at the top of a login page, shown whole; it leads where its article does. */
export const BannerImageModalLoginV2 = (props: Props) => (
  <PressableArea {...pressOf(props)} style={styles.logo}>
    <NetworkImage
      source={{ uri: textsOf(props.data)?.articleLanguageImage }}
      resizeMode="contain"
      style={{ width: '100%', height: '100%' }}
    />
  </PressableArea>
);

const styles = StyleSheet.create({ logo: { alignSelf: 'center', width: '80%', aspectRatio: 2.5 } });
