import type { PaymentMethodOption } from '~/api/payment/pay'
import { Row } from '~/ui/layout/rows/Rows'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Radio, Radios } from './Radio'

interface PaymentMethodsProps {
  options: PaymentMethodOption[]
  chosen?: PaymentMethodOption
  onChange: (option: PaymentMethodOption) => void
}

/**
 * The ways to pay, one of which is chosen. The one that the back end proposes shows as chosen, and becomes the user's own choice by a tap.
 */
export const PaymentMethods = ({ options, chosen, onChange }: PaymentMethodsProps) => (
  <Radios
    className="rows"
    data-section="method"
    name="支付方式"
    value={chosen?.pay_id}
    onChange={(id) => {
      const option = options.find(({ pay_id }) => pay_id === id)
      if (option) onChange(option)
    }}
    hearsAgain
  >
    {options.map(({ pay_id, icon, title }) => (
      <Row
        key={pay_id}
        icon={<RetryNetworkImage imageUrl={icon} className="size-18" />}
        label={title}
        control={<Radio value={pay_id} />}
      />
    ))}
  </Radios>
)
