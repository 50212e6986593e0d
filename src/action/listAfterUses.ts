let uses = 0;

/** Call it when something is known to be used up. */
export const noteUse = (): void => void uses++;

/** Fetches a list of what the member can use. One that was asked for before a use still offers it, so it is asked again. */
export async function listAfterUses<List>(fetch: () => Promise<List>): Promise<List> {
  const before = uses;
  const list = await fetch();
  return uses === before ? list : listAfterUses(fetch);
}
