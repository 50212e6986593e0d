import { NavigationService } from '#/core/navigation/NavigationService';

/** Puts another page in front of the member. */
export const showPage = (name: string): void =>
  NavigationService.saveNavigationState({ index: 0, routes: [{ key: name, name }] });
