import { useRef, useState } from 'react'
import type { CreditSecondInfo } from '~/api/checkout/checkout'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Switch } from '~/ui/input/Switch'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { scrollListToEnd } from '~/ui/list/scrollListToEnd'
import { ConfirmItems } from '../ConfirmItems'
import { robotByDefault } from '../options/CreditSecondSwitch'

/** The coupon for being bought for first, and the robot: what each is called, and what has to be known of it. */
const offerOf = (info?: CreditSecondInfo) =>
  info?.can_use
    ? {
        isCoupon: true,
        notice: info.notice,
        heading: '开启秒切服务请确认以下事项',
        items: info.confirm_items.map(({ text }) => text),
        no: '取消',
        yes: '开启秒切服务',
      }
    : {
        isCoupon: false,
        notice: info?.auto_purchase_info?.notice,
        heading: info?.auto_purchase_info?.confirm?.title,
        items: info?.auto_purchase_info?.confirm?.msg ?? [],
        no: '关闭自动代购',
        yes: '开启自动代购',
      }

export default function CreditSecondSwitchSheet({
  info,
  isOn,
  close,
}: Opened<{ info?: CreditSecondInfo; isOn: boolean }, boolean>) {
  const { isCoupon, notice, heading, items, no, yes } = offerOf(info)
  const [ticks, setTicks] = useState(() => items.map(() => isOn && !isCoupon))
  const [byDefault, setByDefault] = useState(!isCoupon && robotByDefault.isOn)
  const [isPointing, setIsPointing] = useState(false)
  const list = useRef<HTMLDivElement>(null)
  const answer = (isWanted: boolean) => {
    robotByDefault.isOn = isWanted && byDefault
    close(isWanted)
  }
  const confirm = () => {
    if (ticks.every(Boolean)) return answer(true)
    if (list.current) scrollListToEnd(list.current)
    setIsPointing(true)
  }
  return (
    <>
      <SheetTitleBar title={notice?.title} onClose={close} />
      <div ref={list} className="scroller min-h-0 flex-1 overflow-y-auto pb-12">
        {notice && (
          <div className="mx-15 grid gap-12 rounded-12 bg-mist p-12 text-13 text-slate leading-20">
            {notice.msg.map((text) => (
              <p key={text}>{text}</p>
            ))}
          </div>
        )}
        {heading && <h3 className="px-15 pt-15 font-semibold text-15">{heading}</h3>}
        <div className="px-15">
          <ConfirmItems
            items={items}
            ticks={ticks}
            onFlip={(place) => setTicks(ticks.with(place, !ticks[place]))}
            isPointing={isPointing}
            onPointed={() => setIsPointing(false)}
          />
        </div>
        {!isCoupon && (
          <Rows>
            <Row label="是否默认开启自动代购" control={<Switch checked={byDefault} onChange={setByDefault} />} />
          </Rows>
        )}
      </div>
      <BottomBar>
        <Button look="secondary" className="flex-1" onClick={() => answer(false)}>
          {no}
        </Button>
        <Button className="flex-1" onClick={confirm}>
          {yes}
        </Button>
      </BottomBar>
    </>
  )
}
