import { bidStatus } from '../../src/api/orders/tabs.ts'
import { article } from './parts/article.ts'

const myBidsLink = (status: keyof typeof bidStatus) => `vo://mall/my/auction?status=${bidStatus[status]}`

export default article('竞拍流程', {
  从出价到得标: [
    {
      icon: '1f4b4',
      name: '出价',
      about: '写下您愿意出的最高价，并付款。我们按加价单位替您出价，最高不超过您写下的价格。',
      link: myBidsLink('running'),
    },
    {
      icon: '1f3c6',
      name: '得标',
      about: '截拍时出价最高的人得标。成交价低于您的出价时，差额原路退回。',
      link: myBidsLink('won'),
    },
    {
      icon: '1f4b0',
      name: '未得标',
      about: '没有得标不收任何费用，款项全额退回，您可以马上为下一件出价。',
      link: myBidsLink('lost'),
    },
  ],
})
