import type { ComponentType } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { ModulePost, PageModule } from '@/core/records/content';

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

/** What each module takes from the page that it stands on, by its code. The entry fills it from the features. */
// biome-ignore lint/suspicious/noEmptyInterface: each feature adds its own modules
export interface Modules {}

type KeyOfAny<Union> = Union extends unknown ? keyof Union : never;
type ValueInAny<Union, Key> = Union extends unknown ? (Key extends keyof Union ? Union[Key] : never) : never;

type ModulesIn<Area> = Area extends { modules: infer Own } ? Own : never;

/** What a module takes beyond `ModuleProps`, of which a page may replace some members, too. */
type Taken<Props> = Omit<Props, keyof ModuleProps> & Partial<Pick<Props, keyof Props & keyof ModuleProps>>;

export type ModulesOf<Areas> = {
  [Code in KeyOfAny<ModulesIn<Areas>>]: ValueInAny<ModulesIn<Areas>, Code> extends ComponentType<infer Props>
    ? Taken<Props>
    : never;
};

/** What a page hands to all of its modules: each takes what it knows. */
export type PageProps = {
  [Key in KeyOfAny<Modules[keyof Modules]>]?: ValueInAny<Modules[keyof Modules], Key>;
};
