import { render, screen } from '@testing-library/react';

import type { SocialType } from '#/resource/enums';
import { R } from '#/resource/registry';

import { SocialButton } from './SocialButton';

beforeEach(() => {
  R.I18n.locale = 'en';
  R.I18n.translations = R.Locales;
});

// "Tanuki" stands for a provider of an edition, which has no colours and no icon here.
it.each(['LINE', 'Apple', 'Tanuki'])('%s has its button', (type) => {
  render(<SocialButton type={type as SocialType} />);
  expect(screen.getByRole('button', { name: `Sign in with ${type}` }).dataset.testid).toBe(`btn_${type}`);
});
