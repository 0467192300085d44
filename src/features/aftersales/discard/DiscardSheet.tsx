import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { DiscardApplication } from '~/api/aftersales/discard'
import type { LayerProps } from '~/navigation/opener'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { FormValidation } from '~/ui/input/fields/FormValidation'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { type DiscardedPart, type DiscardForm, type DiscardKind, discardPartsHint, maxParts } from './DiscardForm'
import { DiscardPictures } from './DiscardPictures'
import type { DiscardSheetArgs } from './openers'
import { PartFields } from './PartFields'

export default observer(function DiscardSheet(props: LayerProps<DiscardSheetArgs, DiscardApplication>) {
  const { order_sn, line, form, close } = props
  const count = line.buy_count || 1
  // The form stays for the next time, but its issues aren't marked any more then.
  const [validation] = useState(() => new FormValidation(() => form.issues))
  const confirm = () => {
    if (validation.check()) close(form.applicationFor({ order_sn, order_goods_id: line.order_goods_id, count }))
  }
  return (
    <>
      <SheetTitleBar title="选择增值服务" onClose={() => close()} />
      <div className="px-15">
        <Kind kind="whole" of={form} title="整体弃件" hint="选择整体丢弃后，仓库会打开您的包裹将所选商品全部拿出并丢弃处理。">
          <h4 className="line-clamp-2 font-medium text-14 leading-20">{line.pname}</h4>
          <p className="mt-2 mb-12 text-13 text-slate">该商品共{count}件</p>
          <DiscardPictures line={line} of={form} />
        </Kind>
        <Kind kind="parts" of={form} title="丢弃配件" hint={discardPartsHint}>
          <Parts line={line} form={form} validation={validation} />
        </Kind>
      </div>
      <BottomBar>
        <Button size="large" className="flex-1" issue={validation.hasIssue} onClick={confirm}>
          确认丢弃
        </Button>
      </BottomBar>
    </>
  )
})

interface KindProps {
  kind: DiscardKind
  of: DiscardForm
  title: string
  hint: string
  children: ReactNode
}

const Kind = observer(function Kind({ kind, of: form, title, hint, children }: KindProps) {
  const isOpen = form.unfolded === kind
  return (
    <section className="border-line not-first:border-t">
      <button
        className="flex w-full gap-10 py-12 text-left active:opacity-60"
        aria-pressed={form.kind === kind}
        aria-expanded={isOpen}
        onClick={() => form.choose(kind)}
      >
        <ChoiceMark isChosen={form.kind === kind} />
        <span className="min-w-0 flex-1">
          <b data-section="kind" className="block font-semibold text-16 leading-20">
            {title}
          </b>
          <small className="mt-4 block text-12 text-slate leading-18">{hint}</small>
        </span>
      </button>
      {isOpen && <div className="pb-15">{children}</div>}
    </section>
  )
})

const Parts = observer(function Parts({
  line,
  form,
  validation,
}: Pick<DiscardSheetArgs, 'line' | 'form'> & { validation: FormValidation<string> }) {
  const remove = async (part: DiscardedPart) => {
    if (!(await showConfirmDialog({ title: '确定删除该丢弃物品描述吗？', isFinal: true }))) return
    form.remove(part)
    announce('已删除')
  }
  return (
    <>
      <div className="-my-6">
        <CheckBox checked={form.needsFiling} onChange={form.setNeedsFiling}>
          配件弃件完成后重新申请翔澜通备案
        </CheckBox>
      </div>
      {form.parts.map((part, index) => (
        <PartFields
          key={index}
          number={index + 1}
          part={part}
          line={line}
          validation={validation}
          onRemove={form.parts.length > 1 ? () => remove(part) : undefined}
        />
      ))}
      {form.parts.length < maxParts && (
        <Button variant="secondary" className="mt-15 w-full" onClick={form.add}>
          <Plus size={16} aria-hidden />
          继续添加丢弃物品描述
        </Button>
      )}
    </>
  )
})
