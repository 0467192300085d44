import { ClipboardPaste, ScanText } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { addressRegionText, shippingAddress } from '~/api/account/address'
import { Button } from '~/ui/input/Button'
import { ChoiceField } from '~/ui/input/fields/ChoiceField'
import { TextField } from '~/ui/input/fields/TextField'
import { Switch } from '~/ui/input/Switch'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Panel, Section } from '~/ui/layout/Section'
import { AddressForm } from './AddressForm'

type Props = { form: AddressForm }

/** `children` are the fields for the consignee. */
export const AddressFields = ({ form, children }: Props & { children: ReactNode }) => (
  <Section className="pt-3">
    <Rows>
      {children}
      <PlaceFields form={form} />
    </Rows>
    <PastedAddress form={form} />
    <Rows>
      <DefaultSwitch form={form} />
    </Rows>
  </Section>
)

const PlaceFields = observer(function PlaceFields({ form }: Props) {
  const { address, hasRegion } = form
  useUnsentInput('address', address, (json) => form.update(shippingAddress(json)))
  return (
    <>
      <TextField
        variant="row"
        label="手机号码"
        placeholder="收件人电话号码"
        inputMode="tel"
        value={address.mobile}
        error={form.validation.errorAt('mobile')}
        onChange={(mobile) => form.update({ mobile })}
      />
      <ChoiceField
        variant="row"
        label="所在地区"
        placeholder="请选择所在地区"
        value={hasRegion ? addressRegionText(address) : ''}
        error={form.validation.errorAt('region')}
        onClick={form.chooseRegion}
      />
      <TextField
        variant="row"
        label="详细地址"
        placeholder="请输入地址"
        multiline
        maxLength={AddressForm.longestText}
        value={address.address}
        error={form.validation.errorAt('address')}
        onChange={(text) => form.update({ address: text })}
      />
    </>
  )
})

const PastedAddress = observer(function PastedAddress({ form }: Props) {
  const { text } = form
  return (
    <div className="mx-15 my-4">
      <Panel className="pb-12">
        <TextField
          className="[&_textarea]:min-h-72 [&_textarea]:text-14 [&_textarea]:leading-21"
          ariaLabel="收货信息"
          placeholder="粘贴收件人姓名，手机号，收货地址，将自动识别您的收货信息"
          multiline
          maxLength={AddressForm.longestText}
          value={text}
          onChange={form.setText}
        />
        <div className="flex justify-end gap-4 pr-12">
          <Button variant="text" size="small" onClick={() => form.setText('')}>
            清空
          </Button>
          <Button variant="outline" size="small" className="bg-white" onClick={form.recognize}>
            {text ? <ScanText size={15} /> : <ClipboardPaste size={15} />}
            {text ? '识别' : '粘贴并识别'}
          </Button>
        </div>
      </Panel>
    </div>
  )
})

const DefaultSwitch = observer(function DefaultSwitch({ form }: Props) {
  return (
    <Row
      label="设置默认地址"
      control={<Switch checked={form.address.is_default === 1} onChange={(isOn) => form.update({ is_default: Number(isOn) })} />}
    />
  )
})
