import { type ReactNode, Suspense, useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { connection } from '@/platform/connection/connection';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { startNewVersion, startNewVersionUnasked } from '@/state/newVersion';
import { ActivityIndicator } from './ActivityIndicator';
import { Notice } from './Notice';
import { AppText } from './text/AppText';
import { Link } from './text/Link';
import { useIsLate } from './useIsLate';

/** How long a script may take before words say so: most are there sooner. A dev server first has to build them. */
const PATIENCE_MS = __DEV__ ? 60_000 : 5000;

interface Place {
  /** Drawn in place of what is missing, at first. */
  meanwhile?: ReactNode;
  /** Nothing is lost without what is missing, so nobody has to hear of it. */
  isOrnament?: boolean;
  /** For a whole page: the way out of it. */
  onLeave?: () => void;
  /** Whoever left the page wouldn't find it again. */
  isLast?: boolean;
}

/** Says what is the matter where something is missing that can't be had now, or not any more. */
function OnItsWay({ meanwhile, isOrnament, onLeave, isLast }: Place) {
  const isPage = onLeave !== undefined;
  const isReplaced = useSyncExternalStore(laterScripts.onReplaced, laterScripts.areReplaced, () => false);
  const isLate = useIsLate(PATIENCE_MS);
  const [isOffered, setOffered] = useState(false);

  useEffect(() => {
    if (!isReplaced) return;
    // A missing part can wait for the next page; without this page there is nothing to do but to go on.
    if (isPage) startNewVersionUnasked().then((isStarting) => setOffered(!isStarting));
    else setOffered(true);
  }, [isReplaced, isPage]);

  if (isOrnament || !(isOffered || isLate)) return meanwhile;
  const start = () => void startNewVersion();
  if (isPage) {
    const text = translate(connection.isOff() ? 'load_data_fail' : 'start_takes_long');
    return isOffered ? (
      <Notice text={translate('new_version_page')} action={translate('start_new_version')} onPress={start}>
        {!isLast && <Link text={translate('go_back')} onPress={onLeave} style={styles.part} />}
      </Notice>
    ) : (
      <Notice text={text} action={isLast ? undefined : translate('go_back')} onPress={onLeave} />
    );
  }
  return isOffered ? (
    <Link text={translate('new_version_part')} onPress={start} style={styles.part} />
  ) : (
    <AppText style={styles.part}>{translate('not_loaded')}</AppText>
  );
}

/**
 * Stands around everything that `lazily` loads: a page, a form, a text with markup. What isn't there yet is asked for until it is,
 * and only its own place stays empty meanwhile.
 */
export const WhileLoading = ({ children, ...place }: Place & { children: ReactNode }) => (
  <Suspense fallback={<OnItsWay {...place} />}>{children}</Suspense>
);

export const busy = <ActivityIndicator backgroundColor="transparent" />;

const styles = StyleSheet.create({ part: { padding: Dimensions.paddingSmall } });
