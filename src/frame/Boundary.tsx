import { NavigationRouteContext } from '@react-navigation/native';
import { Component, type ContextType, type ErrorInfo, type ReactNode } from 'react';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { forgetEntries } from '@/state/resume';

interface Props {
  children: ReactNode;
  /** Stands in the place of what can't be drawn; nothing when absent. */
  instead?: (tryAgain: () => void) => ReactNode;
}

interface State {
  hasFailed: boolean;
}

/**
 * Keeps a fault in one part from taking down what stands around it. React catches faults while drawing only in
 * class components.
 */
export class Boundary extends Component<Props, State> {
  static override contextType = NavigationRouteContext;
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (): State => ({ hasFailed: true });

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    crashReporting.report(error, componentStack);
    if (forgetEntries((this.context as ContextType<typeof NavigationRouteContext>)?.key))
      this.setState({ hasFailed: false });
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return this.props.instead?.(() => this.setState({ hasFailed: false }));
  }
}
