import { Info } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { Form } from '~/ui/input/fields/Form'
import { TextField } from '~/ui/input/fields/TextField'
import { Tabs } from '~/ui/input/strips/Tabs'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import type { FilingAdvice, FilingAdviceArgs } from '../openers'
import { Advice } from './Advice'
import { adviceFields } from './naming'

export default observer(function FilingAdviceSheet({
  pname,
  advice,
  isRequired,
  close,
}: LayerProps<FilingAdviceArgs, FilingAdvice>) {
  const [writing] = useState(() => new Advice(advice, isRequired))
  const { texts, field, validation, setText, show } = writing
  const { label, why, warning, rules } = adviceFields[field]
  const answer = (saves: boolean) => {
    if (!saves) close()
    else if (writing.check()) close(texts)
  }
  return (
    <>
      <SheetTitleBar
        title={
          <div className="-ml-15">
            <Tabs options={tabs} value={field} onChange={show} ariaLabel="建议" />
          </div>
        }
        onClose={() => close()}
      />
      <div className="px-15 pb-18">
        <p className="flex gap-6 text-13 text-slate leading-20">
          <Info size={15} className="mt-3 shrink-0" aria-hidden />
          <span>
            {why}
            <span className="block text-amber">{warning}</span>
          </span>
        </p>
        <h3 className="mt-15 text-12 text-slate">商品名称</h3>
        <p className="mt-2 line-clamp-2 text-14 leading-20">{pname}</p>
        <Form>
          <TextField
            key={field}
            className="mt-12"
            label={label}
            placeholder={`请输入${label}`}
            value={texts[field]}
            error={validation.errorAt(field)}
            onChange={setText}
          />
        </Form>
        <h3 className="mt-18 font-semibold text-14">品名规则</h3>
        <dl className="mt-2 text-13 leading-20">
          {rules.map(([format, ...examples]) => (
            <div key={format} className="border-line py-9 not-first:border-t">
              <dt className="whitespace-pre-line">{format}</dt>
              {examples.map((example) => (
                <dd key={example} className="text-slate">
                  {example}
                </dd>
              ))}
            </div>
          ))}
        </dl>
      </div>
      <FilterSheetButtonBar leftText="取消" rightText="保存" issue={validation.hasIssue} onAnswer={answer} />
    </>
  )
})

const tabs = [
  { value: 'name' as const, label: '建议品名' },
  { value: 'model' as const, label: '建议规格型号' },
]
