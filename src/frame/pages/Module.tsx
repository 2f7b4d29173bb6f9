import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPost } from '@/core/navigation/openLink';
import type { PageModule } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useAppSelector } from '@/state/hooks';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Link } from '@/ui/text/Link';
import { WhileLoading } from '@/ui/WhileLoading';
import { Boundary } from '../Boundary';
import { findModule, findModuleSizes } from '../registry';
import type { ModuleProps, OpenPost } from './moduleProps';
import { useModulePosts } from './useModulePosts';

const SYSTEM_MODULE = 1;
const DEFAULT_LOADING_HEIGHT = 200;
/** The sizes of some modules say how many entries they show. */
const MOST_ENTRIES = 10;

/** Once loaded, these are as high as their pictures, whatever the page asks for. */
const PICTURE_MODULES = ['BannerImage', 'BannerSlide'];

/** How long the modules below a text wait for it. */
const PATIENCE_MS = 4000;

/** Whether a module is the app's own, which editors can only place. */
export const isSystemModule = ({ moduleTitleSystem }: PageModule) => moduleTitleSystem === SYSTEM_MODULE;

/** Whether a module draws posts: until these have come, nobody knows how high it is. */
export const needsPosts = (module: PageModule) =>
  !isSystemModule(module) && findModule(module.moduleTitleCode) !== undefined;

interface Props extends Pick<ModuleProps, 'module' | 'navigation' | 'route' | 'containerStyle' | 'onLayout'> {
  /** What the page hands to its modules beyond the common properties. */
  extra?: object;
  /** Told the module's code once nothing more will move what stands below it, or that would take too long. */
  onSettled?: (code: string) => void;
  /** Other modules above this one are still to come. It asks for its posts meanwhile, and shows nothing. */
  isNext?: boolean;
}

interface ModuleOnPage extends Props {
  /** The module is the only one: without it the page would be blank, so the page itself says when it fails. */
  isAlone?: boolean;
}

/**
 * Draws one slot of a content page. A code that this version doesn't know draws nothing, nor does a module that
 * fails or doesn't fit the page: the others stay.
 */
export const Module = memo(function Module({ isAlone, ...props }: ModuleOnPage) {
  const slot = <Slot {...props} />;
  if (isAlone) return slot;
  const { moduleTitleCode } = props.module;
  return (
    <>
      <Boundary instead={() => <Settled code={moduleTitleCode} onSettled={props.onSettled} />}>
        {slot}
      </Boundary>
      {needsPosts(props.module) && (
        <Settled code={moduleTitleCode} onSettled={props.onSettled} afterMs={PATIENCE_MS} />
      )}
    </>
  );
});

/** Tells its page that the module is there, has failed, or needn't be waited for any longer. */
function Settled({
  code,
  onSettled,
  afterMs = 0,
}: { code: string; afterMs?: number } & Pick<Props, 'onSettled'>) {
  useEffect(() => {
    const timer = setTimeout(() => onSettled?.(code), afterMs);
    return () => clearTimeout(timer);
  }, [code, onSettled, afterMs]);
  return null;
}

function Slot({ module, containerStyle, onLayout, extra, onSettled, isNext, ...rest }: Props) {
  const { moduleTitleCode: code, moduleSize } = module;
  const Component = findModule(code);
  const isSystem = isSystemModule(module);
  const { posts, isLoading, hasFailed, tryAgain } = useModulePosts(module, Component !== undefined);
  // The texts of another language arrive after its posts, and modules translate while they draw.
  useAppSelector((state) => state.system.dataLangs);
  if (!Component || isNext) return null;

  const sizeItem = findModuleSizes(code)?.[moduleSize];
  const loading = isLoading && !isSystem;
  const isEmpty = !isSystem && posts?.length === 0;
  const loadedHeight = PICTURE_MODULES.includes(code) || isEmpty ? undefined : sizeItem;
  const isHeight = sizeItem !== undefined && sizeItem > MOST_ENTRIES;
  const minHeight = loading ? (isHeight ? sizeItem : DEFAULT_LOADING_HEIGHT) : loadedHeight;

  const onPressUrl: OpenPost = (post, screen, params) => openPost(post, rest.navigation, screen, params);

  return (
    <View style={[{ minHeight }, containerStyle]} onLayout={onLayout}>
      {loading && <ActivityIndicator backgroundColor="transparent" />}
      {hasFailed && !isSystem && (
        <>
          <Link
            text={`${translate('not_loaded')} ${translate('try')}`}
            onPress={tryAgain}
            style={styles.retry}
          />
          <Settled code={code} onSettled={onSettled} />
        </>
      )}
      {(posts || isSystem) && (
        // Room for what is on its way, or a long page would believe that its end is in sight.
        <WhileLoading meanwhile={<View style={styles.coming} />}>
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
          {!isSystem && <Settled code={code} onSettled={onSettled} />}
        </WhileLoading>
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
