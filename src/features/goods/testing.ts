import { GoodsDetailPageState } from './state/GoodsDetailPageState'

/** Opens the page of an item, and waits until the item is loaded. */
export async function pageOf({ pid }: { pid: string }) {
  const page = new GoodsDetailPageState({ pid }, () => {})
  await page.loading.ready()
  return page
}
