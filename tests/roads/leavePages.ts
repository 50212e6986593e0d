import type { Phone } from './phone';
import { until } from './until';

/** Goes back until there is no back button any more. */
export async function leavePages({ seen, button, back }: Phone): Promise<void> {
  const title = seen('title_top_bar');
  while (await button('戻る').count()) {
    const left = await title.textContent();
    await back();
    await until(async () => (await title.textContent()) !== left);
  }
}
