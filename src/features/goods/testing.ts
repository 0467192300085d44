import { GoodsDetailPageState } from './state/GoodsDetailPageState'

/** For tests: opens the page of an item, and waits until that is loaded. */
export async function pageOf({ pid }: { pid: string }) {
  const page = new GoodsDetailPageState({ pid }, () => {})
  await page.loading.ready()
  return page
}
