/** The marketplaces in Japan that the service buys from. */
export const sites = [
  { id: '3', name: 'Mercari', cnName: '煤炉', color: '#ff4f50' },
  { id: '1', name: 'Yahoo! Auctions', cnName: '雅虎拍卖', color: '#f03' },
  { id: '2', name: 'Rakuten', cnName: '乐天市场', color: '#bf0000' },
  { id: '6', name: 'Amazon', cnName: '日本亚马逊', color: '#ff9900' },
]
