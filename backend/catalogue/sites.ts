/** A marketplace in Japan that the service buys from. */
export interface Site {
  id: string
  name: string
  cnName: string
  color: string
}

export const sites: Site[] = [
  { id: '3', name: 'Mercari', cnName: '煤炉', color: '#ff4f50' },
  { id: '13', name: 'Yahoo! Auctions', cnName: '雅虎日拍', color: '#ff0033' },
  { id: '4', name: 'Rakuten', cnName: '乐天市场', color: '#bf0000' },
  { id: '2', name: 'Amazon', cnName: '日本亚马逊', color: '#ff9900' },
  { id: '1', name: 'Suruga-ya', cnName: '骏河屋', color: '#1d63c7' },
  { id: '8', name: 'ZOZOTOWN', cnName: 'ZOZOTOWN', color: '#222222' },
]

export const findSite = (id: string | number | undefined) => sites.find((site) => site.id === String(id))
