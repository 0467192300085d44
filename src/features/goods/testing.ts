import { GoodsDetailPageState } from './state/GoodsDetailPageState'

export async function pageOf({ pid }: { pid: string }) {
  const page = new GoodsDetailPageState({ pid }, () => {})
  await page.loading.waitForGoods()
  return page
}
