import type { PageCode } from '#/app/gate/lazyPage';

import { LoginScreen } from './LoginScreen';
import { RegisterScreen } from './RegisterScreen';

export const accountPages: PageCode = { Login: LoginScreen, Register: RegisterScreen };
