import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useAppSelector } from '@/state/hooks';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Arriving } from '@/ui/Arriving';
import { Link } from '@/ui/text/Link';
import { Boundary } from '../Boundary';
import { findModule, findModuleSizes } from '../registry';
import type { ModuleProps, OpenPost } from './moduleProps';
import { openPost } from './openPost';
import { useModulePosts } from './useModulePosts';

const SYSTEM_MODULE = 1;
const DEFAULT_LOADING_HEIGHT = 200;
/** The sizes of some modules say how many entries they show. */
const MOST_ENTRIES = 10;

/** Once loaded, these are as high as their pictures, whatever the page asks for. */
const PICTURE_MODULES = ['BannerImage', 'BannerSlide'];

interface Props extends Pick<ModuleProps, 'module' | 'navigation' | 'route' | 'containerStyle' | 'onLayout'> {
  /** What the page hands to its modules beyond the common properties. */
  extra?: object;
}

interface ModuleOnPage extends Props {
  /** Without it the page would be blank, so the page itself says when it fails. */
  isAlone?: boolean;
}

/**
 * Draws one slot of a content page. A code that this version doesn't know draws nothing, nor does a module that
 * fails or doesn't fit the page: the others stay.
 */
export const Module = memo(function Module({ isAlone, ...props }: ModuleOnPage) {
  const slot = <Slot {...props} />;
  return isAlone ? slot : <Boundary>{slot}</Boundary>;
});

function Slot({ module, containerStyle, onLayout, extra, ...rest }: Props) {
  const { moduleTitleCode: code, moduleSize, moduleTitleSystem } = module;
  const Component = findModule(code);
  const isSystem = moduleTitleSystem === SYSTEM_MODULE;
  const { posts, isLoading, hasFailed, tryAgain } = useModulePosts(module, Component !== undefined);
  const isSignedIn = useAppSelector((state) => Boolean(state.auth.token));
  // The texts of another language arrive after its posts, and modules translate while they draw.
  useAppSelector((state) => state.system.dataLangs);
  if (!Component) return null;

  const sizeItem = findModuleSizes(code)?.[moduleSize];
  const loading = isLoading && !isSystem;
  const isEmpty = !isSystem && posts?.length === 0;
  const loadedHeight = PICTURE_MODULES.includes(code) || isEmpty ? undefined : sizeItem;
  const isHeight = sizeItem !== undefined && sizeItem > MOST_ENTRIES;
  const minHeight = loading ? (isHeight ? sizeItem : DEFAULT_LOADING_HEIGHT) : loadedHeight;

  const onPressUrl: OpenPost = (post, screen, params) =>
    openPost(post, { isSignedIn, navigation: rest.navigation }, screen, params);

  return (
    <View style={[{ minHeight }, containerStyle]} onLayout={onLayout}>
      {loading && <ActivityIndicator backgroundColor="transparent" />}
      {hasFailed && !isSystem && (
        <Link
          text={`${translate('error_try_again')} ${translate('try')}`}
          onPress={tryAgain}
          style={styles.retry}
        />
      )}
      {(posts || isSystem) && (
        // Room for what is on its way, or a long page would believe that its end is in sight.
        <Arriving meanwhile={<View style={styles.coming} />}>
          <Component
            module={module}
            code={code}
            data={posts ?? []}
            onPressUrl={onPressUrl}
            // A page may hand over what the module shows in place of posts.
            {...extra}
            {...rest}
            sizeItem={sizeItem}
          />
        </Arriving>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  coming: { height: DEFAULT_LOADING_HEIGHT },
  // Modules stand on light and on dark pages.
  retry: {
    alignItems: 'center',
    margin: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
});
