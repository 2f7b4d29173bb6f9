import { Component, type ReactNode } from 'react';
import { translate } from '@/app/core/translation';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { Notice } from '@/ui/Notice';

interface State {
  hasFailed: boolean;
}

/**
 * Keeps a fault in one screen from taking down the whole app. React catches faults while drawing only in
 * class components.
 */
export class ScreenBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (): State => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    crashReporting.report(error);
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <Notice
        text={translate('error_try_again')}
        action={translate('try')}
        onPress={() => this.setState({ hasFailed: false })}
      />
    );
  }
}
