import { observer } from 'mobx-react-lite'
import { buyerNotice } from '~/features/address/buyerNotice'
import { IdCardNumberField } from '~/ui/input/fields/IdCardNumberField'
import { TextField } from '~/ui/input/fields/TextField'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { Checkout } from '../Checkout'

export const Buyer = observer(function Buyer({ checkout: { buyer, validation } }: { checkout: Checkout }) {
  const error = validation.errorAt('buyer')
  return (
    <Section>
      <SectionHeader title="订购人信息" />
      <p className="mt-6 text-12 text-slate leading-17">{buyerNotice}</p>
      <div className="mt-12 grid gap-8">
        <TextField
          label="订购人"
          placeholder="请使用真实姓名"
          autoComplete="name"
          value={buyer.name}
          error={!buyer.name && error}
          onChange={(name) => {
            buyer.name = name
          }}
        />
        <IdCardNumberField
          label="身份证号"
          placeholder="将加密处理"
          value={buyer.number}
          error={!buyer.number && error}
          onChange={(number) => {
            buyer.number = number
          }}
        />
      </div>
    </Section>
  )
})
