import type { ReactNode } from 'react';
import { translate } from '@/app/core/translation';
import { ActivityIndicator } from './ActivityIndicator';
import { Notice } from './Notice';

interface Props<Data> {
  /** Absent until it has come. */
  data: Data | null | undefined;
  /** Why it doesn't come, in words. */
  problem?: string;
  onRetry: () => void;
  children: (data: Data) => ReactNode;
}

/** What has to be fetched before it can be drawn: on its way, failed, or there. */
export function Loaded<Data>({ data, problem, onRetry, children }: Props<Data>) {
  if (data !== undefined && data !== null) return children(data);
  if (problem) return <Notice text={problem} action={translate('try')} onPress={onRetry} />;
  return <ActivityIndicator backgroundColor="transparent" />;
}
