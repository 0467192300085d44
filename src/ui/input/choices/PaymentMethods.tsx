import type { PaymentMethodOption } from '~/api/payment/pay'
import { Row } from '~/ui/layout/rows/Rows'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Radio, Radios } from './Radio'

interface PaymentMethodsProps {
  options: PaymentMethodOption[]
  chosen?: PaymentMethodOption
  onChange: (option: PaymentMethodOption) => void
}

/** The back end's suggestion is preselected, and a tap on it confirms it as the user's choice. */
export const PaymentMethods = ({ options, chosen, onChange }: PaymentMethodsProps) => (
  <Radios
    className="rows"
    data-section="method"
    ariaLabel="支付方式"
    value={chosen?.pay_id}
    onChange={(id) => {
      const option = options.find(({ pay_id }) => pay_id === id)
      if (option) onChange(option)
    }}
    callsAgain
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
