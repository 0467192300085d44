import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Form } from '~/ui/input/fields/Form'
import { focusIssue } from '~/ui/input/fields/field'
import { IdCardNumberField } from '~/ui/input/fields/IdCardNumberField'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { AddressFields } from '../AddressFields'
import { DeclaringEditor } from './DeclaringEditor'
import { OrderAddress } from './OrderAddress'
import type { DeclaringEditorArgs } from './openers'

export default observer(function DeclaringAddressEditorPage({ args, close }: LayerProps<DeclaringEditorArgs, true>) {
  const editor = usePageState(() => new DeclaringEditor(args))
  const save = async () => {
    if (await editor.save()) close(true)
    else focusIssue()
  }
  return (
    <Page background="bg-ground">
      <TitleBar title={args.address ? '修改收货地址' : '新增收货地址'} background="bg-butter" />
      {args.order && <OrderAddress order={args.order} />}
      <Form>
        <AddressFields form={editor.form}>
          <Person editor={editor} />
        </AddressFields>
      </Form>
      <BottomBar>
        <Button className="flex-1" issue={editor.form.validation.hasIssue} onClick={save}>
          保存地址
        </Button>
      </BottomBar>
    </Page>
  )
})

const Person = observer(function Person({ editor: { form, idCardNumber, setIdCardNumber } }: { editor: DeclaringEditor }) {
  return (
    <>
      <TextField
        variant="row"
        label="真实姓名"
        placeholder="请使用真实姓名"
        value={form.address.consignee}
        error={form.validation.errorAt('consignee')}
        onChange={(consignee) => form.update({ consignee })}
      />
      <IdCardNumberField
        variant="row"
        label="身份证号"
        placeholder="收件人身份证号码"
        value={idCardNumber}
        error={form.validation.errorAt('idcard_num')}
        onChange={setIdCardNumber}
      />
    </>
  )
})
