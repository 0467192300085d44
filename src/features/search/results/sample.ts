import { searchResultItem } from '~/api/search/goods'

export const sample = searchResultItem({
  pname: '尼康 FM2 银色 附 50mm 镜头 机械胶片单反',
  price_jp: '33,800',
  price_rmb: '1,628',
  auction: { auction_count: 3 },
})
