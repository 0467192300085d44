const kinds = [
  ['1f4f7', '复古胶片相机'],
  ['1f9f8', '泰迪熊玩偶'],
  ['1f45f', '限量运动鞋'],
  ['231a', '机械腕表'],
  ['1f3a7', '头戴式耳机'],
  ['1f3b8', '电吉他'],
  ['1f4da', '漫画全集'],
  ['1f484', '口红礼盒'],
  ['1f3ae', '掌上游戏机'],
  ['1f45c', '手提包'],
  ['1f5fe', '富士山版画'],
  ['1f375', '抹茶茶具'],
] as const

/** All that is on sale. */
export const goods = Array.from({ length: 500 }, (_, index) => {
  const [picture, name] = kinds[index % kinds.length] ?? kinds[0]
  const price = 1200 + ((index * 977) % 48_000)
  return {
    pid: `m${1000 + index}`,
    pname: `${name} 第${index + 1}号 日本直邮 九成新`,
    pimg: `/picture/${picture}.svg`,
    price_jp: String(price),
    price_rmb: String(Math.round(price * 0.048)),
    site_id: 3,
  }
})
