/** The app with an empty page in the inbox tab. The opening times of other tabs are compared with it. */
import { createElement } from 'react';
import { View } from 'react-native';

import { tabScreens } from '#/app/shell/screens';

import '../../index';

tabScreens.INBOX = { MainInbox: { screen: () => createElement(View, { testID: 'empty_page' }) } };
