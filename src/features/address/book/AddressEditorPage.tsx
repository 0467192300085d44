import { observer } from 'mobx-react-lite'
import type { ShippingAddress } from '~/api/account/address'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Form } from '~/ui/input/fields/Form'
import { focusIssue } from '~/ui/input/fields/field'
import { IdCardNumberField } from '~/ui/input/fields/IdCardNumberField'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { AddressFields } from '../AddressFields'
import { buyerNotice } from '../buyerNotice'
import { AddressEditor } from './AddressEditor'

type Args = { address?: ShippingAddress; needsIdentity?: boolean }

export default observer(function AddressEditorPage({ address, needsIdentity, close }: LayerProps<Args, ShippingAddress>) {
  const editor = usePageState(() => new AddressEditor(address, needsIdentity))
  const save = async () => {
    const savedAddress = await editor.save()
    if (savedAddress) close(savedAddress)
    else focusIssue()
  }
  return (
    <Page background="bg-ground">
      <TitleBar title={address ? '修改收货地址' : '新增收货地址'} />
      <Form>
        <AddressFields form={editor.form}>
          <Consignee editor={editor} />
        </AddressFields>
        {needsIdentity && <Orderer editor={editor} />}
      </Form>
      <BottomBar>
        <Button className="flex-1" issue={editor.form.validation.hasIssue} onClick={save}>
          保存地址
        </Button>
      </BottomBar>
    </Page>
  )
})

const Consignee = observer(function Consignee({ editor: { form } }: { editor: AddressEditor }) {
  return (
    <TextField
      variant="row"
      label="收货人"
      placeholder="请使用真实姓名"
      value={form.address.consignee}
      error={form.validation.errorAt('consignee')}
      onChange={(consignee) => form.update({ consignee })}
    />
  )
})

const Orderer = observer(function Orderer({ editor }: { editor: AddressEditor }) {
  const { form, orderer, setOrderer } = editor
  return (
    <Section className="overflow-clip bg-butter! pt-15">
      <p className="px-15 pb-6 text-13 leading-20">{buyerNotice}</p>
      <Rows>
        <TextField
          variant="row"
          label="订购人"
          placeholder="请使用真实姓名"
          value={orderer.idcard_name}
          error={form.validation.errorAt('idcard_name')}
          onChange={(idcard_name) => setOrderer({ idcard_name })}
        />
        <IdCardNumberField
          variant="row"
          label="身份证号"
          placeholder="将加密处理"
          value={orderer.idcard_num}
          error={form.validation.errorAt('idcard_num')}
          onChange={(idcard_num) => setOrderer({ idcard_num })}
        />
      </Rows>
    </Section>
  )
})
