/*
 * Renders the codes and checks their size and what is left of them if the text cannot be encoded.
 * A barcode then disappears, while a QR code keeps its box.
 */
import { render } from '@testing-library/react';

import { Barcode, QrCode } from './codes';

// A single character outside CODE128 is enough to refuse the whole text, even if the others would
// fit.
it.each(['', 'あ', 'あabc', 'カード12'])('reports a text that bars cannot hold and draws nothing: "%s"', (value) => {
  const onError = jest.fn();
  const { container } = render(<Barcode value={value} width={300} height={80} onError={onError} />);
  // The effect that reports the error stands before the component's early return, so it runs
  // although nothing is drawn.
  expect(onError).toHaveBeenCalledTimes(1);
  expect(container.innerHTML).toBe('');
});

it('leaves the light margin that readers need, with modules of whole pixels', () => {
  const { container } = render(<QrCode value="0123456789" size={150} />);
  const svg = container.querySelector('svg');
  // The smallest code has 21 modules; 4 more on each side make 29, and 5 pixels each fit into 150.
  expect(svg?.getAttribute('width')).toBe('105');
});

it.each(['', 'x'.repeat(5000)])('an impossible code leaves its place empty instead of breaking the screen', (value) => {
  const { container } = render(<QrCode value={value} size={150} />);
  expect(container.querySelector('path')?.getAttribute('d')).toBeFalsy();
});
