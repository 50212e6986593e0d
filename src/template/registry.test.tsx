/*
 * Checks how `T.load` merges editions into the shared templates, and how the splash slots draw
 * from the shared components. The tables live as long as the module, so what one test writes is
 * still there for the next.
 */
import { render } from '@testing-library/react';
import { View } from 'react-native';

import { R } from '#/resource/registry';

import { T } from './registry';

it('lays one edition over another, one level deep', () => {
  const { Template } = T.Point;
  T.load({ pointLayout: { HidePointHistory: true, stateDetailRanking: { show: false, style: { top: 1 } } } });
  T.load(undefined);
  T.load({ pointLayout: { ShowQRButton: false, stateDetailRanking: { show: true } as never } });
  // Screens hold on to this object, so loading has to fill it in place.
  expect(T.Point.Template).toBe(Template);
  expect(Template).toMatchObject({ HidePointHistory: true, ShowQRButton: false, ShowRedeemBalance: true });
  // The nested table is replaced, not merged: `style` from the first load is gone.
  expect(Template.stateDetailRanking).toEqual({ show: true });
});

describe('the splash', () => {
  // Loading never removes an earlier choice, so the default layout has to be put back by hand.
  afterEach(() => T.load({ splashLayout: { Layout: T.Splash.Layout.Default } }));
  const draw = () => {
    const { Background, Logo } = T.Splash.Template.Layout ?? {};
    return render(
      <>
        {Background?.()}
        {Logo?.()}
      </>,
    );
  };

  it('draws what the screen offers at that moment', () => {
    expect(draw().container.textContent).toBe('');
    Object.assign(T.Splash.Components, { viewBackground: () => 'background,', viewBaseLogo: () => 'logo' });
    expect(draw().container.textContent).toBe('background,logo');
  });

  it('stacks the two animations of an edition, also when one is missing', () => {
    T.load({ splashLayout: { Layout: T.Splash.Layout.Humvar } });
    // Only the first and the third animation exist here; the layout asks for the first and for one
    // that is missing, which arrives as undefined.
    R.load({ Animation: { anim_splash_01: { v: 'first' }, ...{ anim_splash_03: { v: 'third' } } } });
    const drawn: unknown[] = [];
    T.Splash.Components.lottieView = (animation) => {
      drawn.push(animation);
      return <View testID="animation" />;
    };
    expect(draw().getAllByTestId('animation')).toHaveLength(2);
    expect(drawn).toEqual([{ v: 'first' }, undefined]);
  });
});
