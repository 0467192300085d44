import { observer } from 'mobx-react-lite'
import { TextField } from '~/ui/input/fields/TextField'
import { Chip } from '~/ui/input/strips/Chip'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { Checkout } from '../Checkout'
import { Remark } from '../options/Remark'

const usualHint = '备注内容影响下单时效,请勿填写拆合单、仓库打包及感谢语。'

export const RemarkBox = observer(function RemarkBox({ checkout: { remark, preview } }: { checkout: Checkout }) {
  const config = preview?.note_config
  const isClosed = config?.enable === false
  return (
    <Section>
      <SectionHeader title="订单备注" />
      {remark.offered.length > 0 && !isClosed && (
        <div className="mt-12 flex flex-wrap gap-8">
          {remark.offered.map(([key, name]) => (
            <Chip key={key} chosen={remark.tags.includes(key)} onClick={() => remark.toggleTag(key)}>
              {name}
            </Chip>
          ))}
        </div>
      )}
      <TextField
        className="mt-12"
        multiline
        counter
        ariaLabel="订单备注"
        placeholder={config?.disable_text || usualHint}
        disabled={isClosed}
        maxLength={Remark.longest}
        value={remark.text}
        onChange={remark.setText}
      />
    </Section>
  )
})
