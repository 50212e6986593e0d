import { Component, type PropsWithChildren, type ReactNode } from 'react';

import { recordCrash } from '#/core/log/recordCrash';

type Props = PropsWithChildren<{
  /** What stands in the place of the children once they have failed. */
  instead: (error: Error, tryAgain: () => void) => ReactNode;
}>;

/** Keeps a failure while its children are drawn from taking away what stands around them. */
export class Boundary extends Component<Props, { error?: Error }> {
  static getDerivedStateFromError = (error: Error) => ({ error });
  state: { error?: Error } = {};
  private readonly tryAgain = () => this.setState({ error: undefined });

  componentDidCatch(error: Error): void {
    recordCrash(error);
  }

  render() {
    const { error } = this.state;
    return error ? this.props.instead(error, this.tryAgain) : this.props.children;
  }
}
