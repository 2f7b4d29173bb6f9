import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import type { ModulePost, PageModule } from '@/app/core/records/content';

/** A post whose picture has been measured, so that a slider knows its height before it draws. */
export interface MeasuredPost extends ModulePost {
  width?: number;
  height?: number;
}

export type OpenPost = (post: ModulePost, screen?: string, params?: object) => void;

/** What every module of a content page receives. */
export interface ModuleProps {
  module: PageModule;
  navigation?: AnyNavigation;
  // biome-ignore lint/suspicious/noExplicitAny: a module knows the parameters of the pages that it stands on
  route?: any;
  containerStyle?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Empty for a module that draws without posts. */
  data: MeasuredPost[];
  /** The module's own code; several codes share one component. */
  code: string;
  /** Opens the link of a post, in the app or outside it. */
  onPressUrl: OpenPost;
  /** Height, or number of items, for the size step that the page asks for. */
  sizeItem?: number;
}
