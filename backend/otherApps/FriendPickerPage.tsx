import { Link2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { friendAccept } from './friend'
import { FooterButton, OtherAppFrame } from './OtherAppFrame'
import type { Outcome, SharedCard } from './openers'
import { payerPay } from './payer'

const friends = [
  { name: '妈妈', colour: 'bg-[#f6a5b5]' },
  { name: '小林', colour: 'bg-[#8fb8f6]' },
  { name: '阿哲', colour: 'bg-[#7fcfb0]' },
  { name: '日淘同好群', colour: 'bg-[#c3a5f0]' },
]

const paramsOf = ({ target }: SharedCard) => new URLSearchParams(target.split('?')[1])

export default observer(function FriendPickerPage({
  app,
  card,
  close,
}: LayerProps<{ app: 'wechat' | 'qq'; card: SharedCard }, Outcome>) {
  const send = (name: string) => {
    showToastMessage(`已发送给${name}`)
    close('done')
  }
  const trade = paramsOf(card).get('trade')
  const isInvitation = Boolean(paramsOf(card).get('inviter_id'))
  const letFriendPay = (out_trade_id: string) =>
    withLoading(async () => {
      await payerPay({ out_trade_id })
      showToastMessage(`${friends[0]?.name}已付款`)
      close('done')
    })
  const letFriendCome = () =>
    withLoading(async () => {
      const { nickname } = await friendAccept({ target: card.target })
      showToastMessage(`${nickname}接受了邀请`)
      close('done')
    })
  return (
    <OtherAppFrame
      app={app}
      onReturn={() => close('cancelled')}
      footer={
        <>
          {trade && <FooterButton onClick={() => letFriendPay(trade)}>试试好友付款</FooterButton>}
          {isInvitation && <FooterButton onClick={letFriendCome}>试试好友接受邀请</FooterButton>}
          <FooterButton onClick={() => close('failed')}>试试分享失败</FooterButton>
        </>
      }
    >
      <div className="bg-mist px-30 py-24">
        <CardPreview card={card} />
      </div>
      <h2 className="px-15 pt-20 pb-6 text-13 text-ash">选择一个聊天</h2>
      <Rows>
        {friends.map(({ name, colour }) => (
          <Row
            key={name}
            icon={
              <i className={`grid size-40 place-items-center rounded-6 text-15 text-white not-italic ${colour}`} aria-hidden>
                {name[0]}
              </i>
            }
            label={name}
            onClick={() => send(name)}
          />
        ))}
      </Rows>
    </OtherAppFrame>
  )
})

const CardPreview = ({ card }: { card: SharedCard }) => (
  <article className="mx-auto w-240 overflow-hidden rounded-9 bg-white shadow-float">
    <div className="px-12 pt-12 pb-9">
      <h3 className="line-clamp-2 text-14 leading-20">{card.title}</h3>
      {card.description && <p className="mt-4 line-clamp-2 text-12 text-ash leading-17">{card.description}</p>}
    </div>
    {card.picture && <img className="aspect-5/4 w-full object-cover" src={card.picture} alt="" />}
    <p className="flex items-center gap-4 px-12 py-9 text-12 text-ash">
      <Link2 size={12} aria-hidden />
      澄岫市集
    </p>
  </article>
)
