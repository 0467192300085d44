import { useEffect, useState } from 'react'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { KeywordHighlightText } from '~/ui/text/HighlightedText'
import { noticePrice, usualPrice } from './subscribe'

export function useNoticePrice(siteId: string) {
  const [price, setPrice] = useState(usualPrice)
  useEffect(() => void noticePrice(siteId).then(setPrice), [siteId])
  return price
}

const notices = {
  search:
    '搜索新品订阅根据您设置的关键词和筛选项目，每日自动搜索目标站点，并检查前100个搜索结果中是否有新商品，注意订阅当日已搜索到的商品不再提示新品。',
  seller: '搜索新品订阅每日自动检查目标店铺是否有新发布商品，注意订阅当日已在店铺的商品不再提示新品',
}
const words = ['关键词', '筛选项目', '检查前100个', '每日自动检查', '短信形式']

export const SubscriptionNotice = ({ about, price }: { about: keyof typeof notices; price: number }) => (
  <section className="bg-butter px-15 py-12 text-13 leading-20">
    <KeywordHighlightText
      text={`${notices[about]}\n检查到新品时，以短信形式发送通知。\n每次通知消耗${price}积分，订阅后可在【个人中心】-【新品订阅】中查看或关闭订阅，积分余额不足后自动关闭`}
      keywords={[...words, `消耗${price}积分`]}
      markClassName="font-semibold underline underline-offset-3"
    />
  </section>
)

export const KeywordAdvice = ({ className }: { className: string }) => (
  <p className={`${className} text-13 text-red leading-19`}>
    搜索词请尽量精确，模糊的搜索会导致推荐出不符合需要的新品检索结果。一次性检查到50个新品以上时，不发送通知
  </p>
)

interface SaveBarProps {
  price: number
  issue?: boolean
  onSave: () => unknown
}

export const SaveBar = ({ price, issue, onSave }: SaveBarProps) => (
  <BottomBar>
    <p className="min-w-max flex-1 text-14">
      每次通知消耗 <b className="whitespace-nowrap font-medium text-red">{price}积分</b>
    </p>
    <Button size="large" issue={issue} onClick={onSave}>
      保存订阅设置
    </Button>
  </BottomBar>
)
