test('all pages can be loaded together', () => {
  // Two kinds of bookings with the same name would throw.
  expect(() => require('./later')).not.toThrow();
});
