export { AppContainer as Root } from './AppContainer';
