import { NavigationContext } from '@react-navigation/native';
import { render, type RenderResult } from '@testing-library/react';
import type { PropsWithChildren, ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';

import { type AppStore, store } from '#/store/store';
import { LayerHost } from '#/uikit/popups/Layer';

const navigation = { isFocused: () => true, addListener: () => () => undefined } as never;

/** A page in front of the member, as a `wrapper` for hooks. Without a `state`, it has the app's own. */
export const inPage =
  (state: Store | AppStore = store) =>
  ({ children }: PropsWithChildren): ReactNode => (
    <Provider store={state}>
      <NavigationContext value={navigation}>
        <LayerHost>{children}</LayerHost>
      </NavigationContext>
    </Provider>
  );

/** Draws a page, or a part of one, as it stands in the app. */
export const renderPage = (page: ReactNode, state?: Store | AppStore): RenderResult =>
  render(page, { wrapper: inPage(state) });
