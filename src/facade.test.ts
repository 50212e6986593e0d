import * as facade from './facade';

test('whoever loads the core by its door finds everything ready', () => {
  // An import cycle would leave a name without its object.
  const empty = Object.entries({ ...facade, ...facade.UIKit }).filter(([, published]) => published === undefined);
  expect(empty).toEqual([]);
  expect(facade).toMatchObject({
    R: { Enums: { TAB_POSITION: {} } },
    Utils: { setCookies: expect.any(Function) },
    ConfigLoader: { activeEnv: expect.any(Function), fetchRemoteConfig: expect.any(Function) },
  });
});
