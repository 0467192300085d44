import { ChevronDown } from 'lucide-react'
import type { ReactNode, Ref } from 'react'
import type { LineCode } from '~/api/shipping/knownLines'
import { showToastMessage } from '~/ui/feedback/feedback'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { Panel } from '~/ui/layout/Section'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { yenText } from '~/ui/text/price/amounts'
import type { ShippingRoute } from './routes'

interface LineOptionsProps {
  route: ShippingRoute
  isInsured: boolean
  /** Why the user can't change the insurance. */
  insuranceLock?: string
  onInsure: (isInsured: boolean) => unknown
  /** Whether the parcel is carried upstairs. Left out if that isn't offered. */
  climbs?: boolean
  onClimb?: (climbs: boolean) => unknown
  onReinforce: () => unknown
  /** The elements that a guide explains to new users: the insurance and the reinforcement. */
  guides?: [insurance: Ref<HTMLButtonElement>, reinforcement: Ref<HTMLButtonElement>]
}

export const LineOptions = (props: LineOptionsProps) => {
  const { route, isInsured, insuranceLock, onInsure, climbs, onClimb, onReinforce, guides = [] } = props
  const { type, can_insure, insure_fee_jp, insure_amount_jp, show_climbing_fee_jp, reinforce_info } = route
  const insurance = ownInsurances[type] ?? usualInsurance
  return (
    <Panel className="mx-15 mt-12 mb-8 divide-y divide-line px-12 empty:hidden">
      {can_insure ? (
        <Option
          ref={guides[0]}
          checked={isInsured}
          lock={insuranceLock}
          onChange={onInsure}
          name={insurance.name}
          yen={insure_fee_jp}
        >
          保额声明价值{yenText(insure_amount_jp)}
          <br />
          {insurance.about}
        </Option>
      ) : (
        type === 'TJHTT_CC' && <p className="py-12 text-12 text-slate">订单所含商品暂不支持升级顺丰+保价服务</p>
      )}
      {can_insure && onClimb && show_climbing_fee_jp > 0 && (
        <Option checked={Boolean(climbs)} onChange={onClimb} name="上楼费用" yen={show_climbing_fee_jp}>
          如收货地址需无电梯上楼请选择此项，否则无法配送。
        </Option>
      )}
      {reinforce_info?.type && (
        <button
          ref={guides[1]}
          className="flex min-h-50 w-full items-center gap-10 text-left text-14 active:opacity-60"
          onClick={() => onReinforce()}
        >
          <span className="my-8 flex min-h-30 min-w-0 items-center gap-4 rounded-16 bg-white px-12 py-4 ring-1 ring-line ring-inset">
            <MarkedText html={reinforce_info.title} />
            <ChevronDown size={14} className="shrink-0" aria-hidden />
          </span>
          <span className="ml-auto shrink-0 tabular-nums">{reinforce_info.price_text}</span>
        </button>
      )}
    </Panel>
  )
}

interface OptionProps {
  checked: boolean
  lock?: string
  onChange: (checked: boolean) => unknown
  name: string
  yen: string | number
  children: ReactNode
  ref?: Ref<HTMLButtonElement>
}

const Option = ({ checked, lock, onChange, name, yen, children, ref }: OptionProps) => (
  <button
    ref={ref}
    className="grid w-full grid-cols-[20px_minmax(0,1fr)_auto] gap-x-10 py-12 text-left text-14 leading-20 active:opacity-60"
    aria-pressed={checked}
    onClick={() => (lock ? showToastMessage(lock) : onChange(!checked))}
  >
    <ChoiceMark isChosen={checked} isFixed={Boolean(lock)} />
    <span className={checked ? 'font-medium' : ''}>{name}</span>
    <span className="tabular-nums">{yenText(yen)}</span>
    <small className="col-span-2 col-start-2 mt-2 text-12 text-slate leading-17">{children}</small>
  </button>
)

const ownInsurances: Partial<Record<string, { name: string; about: string }>> = {
  HYDJ_CC: { name: '默认使用顺丰+保价服务', about: '选择顺丰+保价后国内落地物流切换为顺丰发送，并提供保价服务' },
  NBKYDJ_CC: { name: '升级德邦+保价', about: '选择升级德邦+保价后国内落地物流切换为德邦发送，并提供保价服务' },
} satisfies Partial<Record<LineCode, object>>
const usualInsurance = { name: '升级顺丰+保价', about: '选择升级顺丰+保价后国内落地物流切换为顺丰发送，并提供保价服务' }
