import { Component, type PropsWithChildren, type ReactNode } from 'react';

import { recordCrash } from '#/core/log/recordCrash';

type Props = PropsWithChildren<{
  /** Shown in place of the children after they have failed to render. */
  instead: (error: Error, tryAgain: () => void) => ReactNode;
}>;

/** Catches errors of its children while they render, so that everything around them stays. */
export class Boundary extends Component<Props, { error?: Error }> {
  static getDerivedStateFromError = (error: Error) => ({ error });
  state: { error?: Error } = {};
  /** The children may be tried many times. Each error is reported once. */
  private readonly reported = new Set<string>();
  private readonly tryAgain = () => this.setState({ error: undefined });

  componentDidCatch(error: Error): void {
    if (this.reported.has(error.message)) return;
    this.reported.add(error.message);
    recordCrash(error);
  }

  render() {
    const { error } = this.state;
    return error ? this.props.instead(error, this.tryAgain) : this.props.children;
  }
}
