import { GoodsDetailPageState } from './state/GoodsDetailPageState'

/** For tests: the page of a goods, once that is there. */
export async function pageOf({ pid }: { pid: string }) {
  const page = new GoodsDetailPageState({ pid }, () => {})
  await page.loading.ready()
  return page
}
