import { CircleHelp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { cardPages } from '~/api/content/cardPages'
import { type CheaperRequestInfo, cheaperRequestInfo } from '~/api/goods/cheaper'
import { openCheckoutPage } from '~/features/checkout/openers'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Choice } from '~/ui/input/choices/Choice'
import { AmountField } from '~/ui/input/fields/AmountField'
import { Switch } from '~/ui/input/Switch'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Row } from '~/ui/layout/rows/Rows'
import { Panel } from '~/ui/layout/Section'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { QueryView } from '~/ui/state/QueryView'
import { KeywordHighlightText } from '~/ui/text/HighlightedText'
import { groupDigits, yenText } from '~/ui/text/price/amounts'
import { Reason } from '../bars/ObstacleBar'
import type { BargainArgs } from '../openers'
import { BuyHeader } from '../purchase/BuyHeader'
import { Bargain } from './Bargain'

export default observer(function BargainSheet({ args, close }: LayerProps<BargainArgs>) {
  const [bargain] = useState(() => new Bargain(args))
  usePreload(openCheckoutPage.load)
  return (
    <>
      <BuyHeader name="还价" goods={bargain.goods} tags={bargain.goods.tags} onClose={() => close()} />
      <QueryView query={bargain.terms} sample={sample}>
        {(terms) => (
          <>
            <div className="flex flex-col gap-15 px-15 pb-15">
              {terms.desire_text && <p className="text-13 text-slate">{terms.desire_text}</p>}
              {terms.user_can_cheap && <Offer bargain={bargain} terms={terms} />}
              <Message bargain={bargain} />
              <Rules bargain={bargain} link={terms.help_action} />
            </div>
            <Bar bargain={bargain} terms={terms} />
          </>
        )}
      </QueryView>
    </>
  )
})

const sample = cheaperRequestInfo({
  user_can_cheap: true,
  desire_text: '一行文字，说明卖家愿意降多少',
  rate_list: ['9折', '8.5折', '8折'].map((title) => ({ title })),
  help_action: 'help',
})

interface BargainProps {
  bargain: Bargain
}
type TermsProps = BargainProps & { terms: CheaperRequestInfo }

const Offer = observer(function Offer({ bargain, terms }: TermsProps) {
  const { min_price_jp, max_price_jp, desire_tips_text } = terms
  return (
    <>
      <section>
        <h3 className="font-semibold text-16">选择折扣</h3>
        <div className="mt-10 grid grid-cols-[repeat(auto-fit,minmax(calc(64px*var(--text-scale,1)),1fr))] gap-8">
          {terms.rate_list.map((rate) => (
            <Choice key={rate.title} chosen={rate.title === bargain.discount} onClick={() => bargain.choose(rate)}>
              {rate.title}
            </Choice>
          ))}
        </div>
      </section>
      <AmountField
        label="还价金额"
        value={bargain.amount}
        error={bargain.validation.errorAt('amount')}
        onChange={bargain.setAmount}
        limit={desire_tips_text || `${min_price_jp}日元~${max_price_jp}日元`}
      />
    </>
  )
})

const Message = observer(function Message({ bargain }: BargainProps) {
  const { message, isWriting, amount, goods } = bargain
  if (!message) return null
  const withAmount = (text = '') => text.replaceAll('[FEE_JP]', groupDigits(amount || goods.final_price_jp))
  return (
    <Panel className="">
      <Row
        label={<span className="text-14">{isWriting ? '已开启还价自动留言，可提高卖家通过率' : '已关闭还价自动留言'}</span>}
        value={<span className="whitespace-nowrap text-red">{yenText(message.price_jp)}</span>}
        control={<Switch checked={isWriting} onChange={bargain.setSendsMessage} />}
      />
      {isWriting && message.detail && (
        <div className="mx-15 border-line border-t py-10">
          <p lang="ja" className="text-14 leading-21">
            {withAmount(message.detail.content)}
          </p>
          <p className="mt-4 text-12 text-slate leading-18">{withAmount(message.detail.content_zh)}</p>
        </div>
      )}
    </Panel>
  )
})

const rules = `1.还价最低为商品原价8折，可自定义金额。
2.每个商品全平台仅可申请1次还价，提交后不可更改。
3.还价成功后，通过推送和站内信通知申请用户。
4.全平台用户均可以新价格购买商品，建议使用降价直接购买功能。
5.申请降价直接买需要提前按希望金额付款，系统检查到卖家降价后将第一时间抢单。如新价格低于希望价格，自动退款差价部分。`

const Rules = ({ bargain, link }: BargainProps & { link: string }) => (
  <section className="text-12 text-slate leading-19">
    <KeywordHighlightText text={rules} keywords={['自定义', '1次', '自动退款差价部分']} markClassName="font-medium text-ink" />
    {link && (
      <TextButton hasArrow className="ml-auto text-13 flex!" onClick={() => bargain.explain(link)}>
        服务说明
      </TextButton>
    )}
  </section>
)

const aboutTries = `vo://mall/card?page_id=${cardPages.levelRules}&target_card_id=13609`

const Bar = observer(function Bar({ bargain, terms }: TermsProps) {
  const { isWriting, message, isBuyable, validation } = bargain
  return (
    <BottomBar>
      <TextButton className="w-full justify-center gap-4 text-12 text-slate" onClick={() => bargain.explain(aboutTries)}>
        今日剩余：{terms.remaining_cheaper_times || 0}次
        <CircleHelp size={13} aria-hidden />
      </TextButton>
      {terms.user_can_cheap ? (
        <>
          <Button
            variant={isBuyable ? 'secondary' : 'primary'}
            size="large"
            className="flex-1 px-12!"
            issue={validation.hasIssue}
            onClick={bargain.requestDiscount}
          >
            <span className="flex flex-col items-center leading-18">
              仅还价{isWriting && '+留言'}
              {isWriting && message && <small className="font-normal text-12 leading-14">{yenText(message.price_jp)}</small>}
            </span>
          </Button>
          {isBuyable && (
            <Button size="large" className="flex-1 px-12!" issue={validation.hasIssue} onClick={bargain.buy}>
              降价立即购买{isWriting && '+留言'}
            </Button>
          )}
        </>
      ) : (
        <Reason>{terms.reason}</Reason>
      )}
    </BottomBar>
  )
})
