import { observer } from 'mobx-react-lite'
import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { isPrice, PriceText, type PriceTextProps } from './PriceText'

interface DisplayPriceProps extends Omit<PriceTextProps, 'amount' | 'unit'> {
  jpy: string | undefined
  rmb: string | undefined
}

export const DisplayPrice = observer(function DisplayPrice({ jpy, rmb, prefix = '', ...textProps }: DisplayPriceProps) {
  return displayCurrency.value === 'jpy' ? (
    <PriceText {...textProps} amount={jpy} prefix={prefix} />
  ) : (
    <PriceText {...textProps} amount={rmb} unit="元" prefix={isPrice(rmb) ? `${prefix}约` : prefix} />
  )
})
