import { observer } from 'mobx-react-lite'
import { Chip } from '~/ui/input/strips/Chip'
import { Head, Sheet } from '~/ui/layout/Sheet'
import type { Checkout } from '../Checkout'
import { Remark } from '../options/Remark'

const usualHint = '备注内容影响下单时效,请勿填写拆合单、仓库打包及感谢语。'

export const RemarkBox = observer(function RemarkBox({ checkout: { remark, preview, kind } }: { checkout: Checkout }) {
  const config = kind.isBid ? undefined : preview?.note_config
  return (
    <Sheet>
      <Head title="订单备注" />
      {remark.offered.length > 0 && (
        <div className="mt-12 flex flex-wrap gap-8">
          {remark.offered.map(([key, name]) => (
            <Chip key={key} chosen={remark.tags.includes(key)} onClick={() => remark.flip(key)}>
              {name}
            </Chip>
          ))}
        </div>
      )}
      <label className="mt-12 block rounded-12 bg-mist p-12">
        <textarea
          className="field-sizing-content block min-h-44 w-full resize-none bg-transparent text-14 leading-20 outline-none placeholder:text-slate"
          aria-label="订单备注"
          placeholder={config?.disable_text || usualHint}
          disabled={config && !config.enable}
          maxLength={Remark.longest}
          value={remark.text}
          onChange={({ target }) => remark.write(target.value)}
        />
        <small className="block text-right text-12 text-slate tabular-nums">
          {remark.text.length}/{Remark.longest}
        </small>
      </label>
    </Sheet>
  )
})
