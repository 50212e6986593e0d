/*
 * Checks how actions made by `appAction` and `memberAction` behave against the real store. The
 * avatar serves as a visible trace: a test starts the fetch, may change the member while it waits,
 * and then releases the answer by hand.
 */
import { reasonOf, refusal } from '#/core/failure';

import { LoggedOutAction, UserLoggedInAction, UserUpdateAvatarAction } from './actionTypes';
import { persistor, store } from './store';
import { appAction, memberAction } from './thunk';

const picture = (avatarURI: string) => UserUpdateAvatarAction.of({ avatarURI });
const avatar = () => store.getState().user.avatarURI;

/**
 * Set by `reply` when the work reaches it, so a test must dispatch the fetch before it calls
 * `answer`.
 */
let answer: (uri: string) => void;
const reply = () => new Promise<string>((resolve) => (answer = resolve));
const fetchAvatar = memberAction('avatar', async ({ dispatch }) => {
  const uri = await reply();
  dispatch(picture(`${uri} at once`));
  return picture(uri);
});

beforeAll(() => persistor.ready);

test('the state has the result before the caller continues', async () => {
  const fetched = store.dispatch(fetchAvatar());
  answer('mine');
  await expect(fetched.then(avatar)).resolves.toBe('mine');
});

test.each([
  ['signed out', LoggedOutAction.of({ succeed: true })],
  ['been followed by another', UserLoggedInAction.of({ id: 'other', sessionId: 's' })],
])('an answer for a member who has %s meanwhile is dropped', async (_case, change) => {
  // A sign-in keeps `avatarURI`, so the final check needs a known empty start.
  store.dispatch(picture(''));
  const fetched = store.dispatch(fetchAvatar());
  store.dispatch(change);
  answer('theirs');
  // Only the state is spared; the caller still receives the result.
  await expect(fetched).resolves.toEqual(picture('theirs'));
  expect(avatar()).toBe('');
});

test('the caller gets the whole error, the log gets it without the request', async () => {
  // The request stands for private data: `reasonOf` must leave it out.
  const reply = { status: 90, message: 'WRONG', request: { providerEmail: 'member@example.com' } };
  const failure = refusal(reply);
  const signIn = appAction('sign in', () => Promise.reject<undefined>(failure));
  await expect(store.dispatch(signIn())).rejects.toBe(failure);
  expect(reasonOf(failure)).toEqual({ kind: 'refused', status: 90, message: 'WRONG' });
});
