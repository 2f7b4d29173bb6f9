import type { ReactNode } from 'react';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { Header, type HeaderProps } from './Header';

/** A `headerLeft` that answers this when asked without properties is itself the back action. */
const OWN_BACK_ACTION = 'custom';

interface Props {
  // Typed loosely: the two kinds of stacks hand over different option records.
  options: { title?: string; headerTitle?: unknown; headerLeft?: unknown; headerRight?: unknown };
  route: { name: string; params?: object };
  navigation: unknown;
  /** Title key, before the one in the options. */
  headerTitle?: string;
  showHeaderRight?: boolean;
}

function backButton(headerLeft: unknown): HeaderProps['leftButton'] {
  if (typeof headerLeft !== 'function') return true;
  const answer = headerLeft();
  return answer === OWN_BACK_ACTION ? (headerLeft as HeaderProps['leftButton']) : Boolean(answer);
}

/** The header of a page in a stack, drawn from the page's options and parameters. */
export function CallbackHeader({ options, route, navigation, headerTitle, showHeaderRight }: Props) {
  // The title follows the language.
  useAppSelector((state) => state.system.dataLangs);
  const given = (route.params as { headerTitle?: string } | undefined)?.headerTitle;
  const optionTitle = typeof options.headerTitle === 'string' ? options.headerTitle : undefined;
  const title = given ?? format(translate(headerTitle ?? optionTitle ?? options.title ?? route.name), '\n');
  const { headerRight } = options;

  return (
    <Header
      title={title}
      navigation={navigation as AnyNavigation}
      leftButton={backButton(options.headerLeft)}
      rightButton={typeof headerRight === 'function' ? (headerRight({}) as ReactNode) : undefined}
      showHeaderRight={showHeaderRight}
    />
  );
}
