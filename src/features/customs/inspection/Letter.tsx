import { ChevronRight, Square, SquareCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { dateToday } from '~/api/client/chinaTime'
import type { DeclaredLine, Inspection } from '~/api/shipping/inspection'
import { buildSettings } from '~/device/settings'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { groupDigits, yuanText } from '~/ui/text/price/amounts'
import type { CustomsDocuments } from './CustomsDocuments'
import { purposeKinds, purposes } from './Purpose'

interface LetterProps {
  info: Inspection
  papers: CustomsDocuments
}

/** The statement that the user signs for customs. A tap on a gap lets them fill it in. */
export const Letter = ({ info, papers }: LetterProps) => {
  const { user_auth_info, customs_time, express_no, declare_goods_list, total_declaration_amount } = info
  const { idcard_name = '', idcard_num = '' } = user_auth_info ?? {}
  return (
    <article className="wrap-anywhere text-14 leading-24 [&_p]:indent-[2em]">
      <h3 className="mb-9 text-center font-semibold text-16">情况说明</h3>
      尊敬的宁波机场海关快件科
      <p>
        本人：<b>{idcard_name}</b>，身份证号码：<b>{idcard_num}</b>。于{customs_time}从宁波栎社机场口岸进境一票个人物品，委托
        {buildSettings.declaringAgent}向贵关申报，快递单号为：<b>{express_no}</b>，申报内物为：
      </p>
      <ul className="my-6 grid gap-4 border-line border-l-2 pl-12">
        {declare_goods_list.map((line, index) => (
          <li key={index}>{declaredText(line)}</li>
        ))}
      </ul>
      <Use papers={papers} />
      <p>
        本人愿意以<b className="underline underline-offset-3">{groupDigits(total_declaration_amount)}</b>元人民币向海关进行申报
      </p>
      <p>以上情况属实，愿承担法律责任。给贵关带来不便，敬请谅解。</p>
      <Signature papers={papers} />
    </article>
  )
}

const declaredText = ({ pname, qty, declare_price }: DeclaredLine) =>
  `${pname} 数量：${qty}件，申报价格：${yuanText(declare_price)}人民币`

const Use = observer(function Use({ papers: { use, choosePurpose } }: Pick<LetterProps, 'papers'>) {
  return (
    <button
      className={`my-9 flex w-full items-center gap-6 rounded-12 bg-mist py-9 pr-8 pl-12 text-left ring-ink ring-inset active:opacity-60 ${use ? '' : 'ring-[1.5px]'}`}
      onClick={choosePurpose}
    >
      <span className="min-w-0 flex-1">
        物品用途为：
        {purposeKinds.map((kind) => (
          <span key={kind} className={`inline-block ${kind === use?.kind ? 'font-semibold' : ''}`}>
            <Tick isOn={kind === use?.kind} />
            {purposes[kind]}
            {kind !== 'other' && '/'}
          </span>
        ))}
        <br />
        其他（选择“其他”需手写用途内容）
        {use?.kind === 'other' ? (
          <b className="underline underline-offset-3">{use.wording}</b>
        ) : (
          <i className="inline-block h-16 w-80 border-ink border-b" />
        )}
        。
      </span>
      <ChevronRight size={18} strokeWidth={1.5} className="shrink-0 text-ash" aria-hidden />
    </button>
  )
})

const Tick = ({ isOn }: { isOn: boolean }) => {
  const Icon = isOn ? SquareCheck : Square
  return <Icon size={14} className="mr-2 inline align-[-2px]" aria-label={isOn ? '已选' : '未选'} />
}

const Signature = observer(function Signature({ papers: { signature } }: Pick<LetterProps, 'papers'>) {
  return (
    <footer className="mt-12 text-right">
      <p className="flex items-end justify-end gap-6 indent-0!">
        申报人签名：
        <span className="h-66 w-99 border-ink border-b">
          <RetryNetworkImage imageUrl={signature?.url} alt="签名" className="size-full bg-transparent! object-contain" />
        </span>
      </p>
      <time className="mt-6 block tabular-nums">{dateToday()}</time>
    </footer>
  )
})
