export { Launch as Root } from './Launch';
