import type { GoodsSpuInfo } from '~/api/goods/spu'

export function chosenText({ labels, values, goods_list }: GoodsSpuInfo, pid: string) {
  const variant = goods_list.find((item) => item.pid === pid)
  if (!variant) return '请选择'
  const names = [...labels.keys()].flatMap((key) => values.get(key)?.[Number(variant.options.get(key)) || 0] ?? [])
  return `已选：${names.join('/')}`
}
