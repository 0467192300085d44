import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { listOrMembersOf, orEmpty, orNone } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { type Card, cardKind } from '../card'
import { CardBackground } from '../parts/CardBackground'
import { paddingStyle, scaledSpacing } from '../parts/units'
import { CheckIn } from '../sign/CheckIn'
import { type SignCard, type SignConf, signConf, signItem } from '../sign/conf'
import { DayStrip } from '../sign/DayStrip'

export default cardKind(orNone(signConf), orEmpty(listOrMembersOf(signItem)), ({ card }) =>
  isConfigured(card) ? <DailyCheckIn card={card} /> : null,
)

const isConfigured = (card: Card<unknown, unknown>): card is SignCard => card.conf !== undefined

const DailyCheckIn = observer(function DailyCheckIn({ card }: { card: SignCard }) {
  const { conf } = card
  const [checkIn] = useState(() => new CheckIn(card))
  useEffect(() => checkIn.watch(card), [checkIn, card])
  if (!conf.sign_activity_id && !checkIn.days.length) return null
  return (
    <div
      className="relative flex"
      style={{
        ...scaledSpacing,
        ...paddingStyle({ padding_top: 18, padding_right: 30, padding_bottom: 18, padding_left: 30 }),
        aspectRatio: conf.outer_bg_img_ratio ?? conf.container_bg_img_ratio,
      }}
    >
      <CardBackground imageUrl={conf.outer_bg_img} />
      <section className="relative flex min-w-0 flex-1 flex-col justify-between gap-11 pt-14 pb-16">
        <CardBackground className="size-full rounded-12" imageUrl={conf.container_bg_img} />
        <Title conf={conf} />
        <DayStrip conf={conf} days={checkIn.days} />
        <CheckInButton conf={conf} checkIn={checkIn} />
      </section>
    </div>
  )
})

const Title = ({ conf }: { conf: SignConf }) => (
  <header className="relative flex items-center gap-6 px-12">
    {conf.title_img && (
      <h2 className="shrink-0" style={{ height: conf.title_img_height, aspectRatio: conf.title_img_ratio }}>
        <RetryNetworkImage className="h-full object-contain" imageUrl={conf.title_img} alt="每日签到" />
      </h2>
    )}
    <button
      className="tap-margin-0/12 min-w-0 flex-1 text-left font-medium leading-[1.1]"
      style={{ color: conf.period_color, fontSize: conf.period_size }}
      onClick={() => openActionLink(conf.rule_action)}
    >
      <span className="line-clamp-2">{[conf.period_text, conf.rule_text].filter(Boolean).join(' | ')}</span>
    </button>
  </header>
)

const CheckInButton = observer(function CheckInButton({ conf, checkIn }: { conf: SignConf; checkIn: CheckIn }) {
  const { isSignedToday, isSending } = checkIn
  const [text, color, backgroundColor] = isSignedToday
    ? [conf.btn_after_text, conf.btn_after_color, conf.btn_after_bg]
    : [conf.btn_before_text, conf.btn_before_color, conf.btn_before_bg]
  return (
    <button
      className="tap-margin-4 mx-auto h-40 w-220 rounded-full font-extrabold text-[length:calc(var(--spacing)*18)] transition-colors active:opacity-80 aria-busy:opacity-60"
      style={{ color, backgroundColor }}
      disabled={isSignedToday}
      aria-busy={isSending}
      onClick={checkIn.checkIn}
    >
      {text}
    </button>
  )
})
