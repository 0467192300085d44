import { CircleHelp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { RealNameRecord } from '~/api/account/userAuth'
import { TermsAgreement } from '~/features/web/TermsAgreement'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Form } from '~/ui/input/fields/Form'
import { IdCardNumberField } from '~/ui/input/fields/IdCardNumberField'
import { TextField } from '~/ui/input/fields/TextField'
import { Switch } from '~/ui/input/Switch'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { IdCardPhoto } from '../IdCardPhoto'
import { RealNameEditor } from './RealNameEditor'

export default observer(function RealNameEditorPage({ record, close }: LayerProps<{ record?: RealNameRecord }>) {
  const editor = usePageState(() => new RealNameEditor(record))
  const save = async () => {
    if (await editor.save()) close()
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="我的实名认证" />
      <Form>
        <Person editor={editor} />
      </Form>
      <Photos editor={editor} />
      <Explanation />
      <BottomBar className="flex-col">
        <Button className="w-full" issue={editor.validation.hasIssue} onClick={save}>
          保存
        </Button>
        <TermsAgreement checked={editor.hasAgreed} onChange={(hasAgreed) => editor.update({ hasAgreed })} />
      </BottomBar>
    </Page>
  )
})

type Props = { editor: RealNameEditor }

const Person = observer(function Person({ editor: { name, number, isPayer, validation, update } }: Props) {
  return (
    <Section className="overflow-clip">
      <p className="text-pretty bg-butter px-15 py-12 text-13 leading-20">
        海关规定，购买人身份信息需与支付软件实名信息一致才可通关。如支付宝实名为“李明”，此处的实名认证也应为“李明”。
      </p>
      <Rows>
        <TextField
          variant="row"
          label="真实姓名："
          placeholder="请与支付软件的实名信息一致"
          autoComplete="name"
          value={name}
          error={validation.errorAt('name')}
          onChange={(name) => update({ name })}
        />
        <IdCardNumberField
          variant="row"
          label="身份证号："
          placeholder="填写真实的身份信息"
          value={number}
          error={validation.errorAt('number')}
          onChange={(number) => update({ number })}
        />
        <Row label="设置为当前支付人" control={<Switch checked={isPayer} onChange={(isPayer) => update({ isPayer })} />} />
      </Rows>
    </Section>
  )
})

const Photos = observer(function Photos({ editor: { photos, addPhoto } }: Props) {
  return (
    <Section>
      <SectionHeader title="身份证照片" />
      <div data-section="photos" className="mt-12 grid grid-cols-2 gap-12">
        <IdCardPhoto side="front" url={photos.front?.url} onAdd={() => addPhoto('front')} />
        <IdCardPhoto side="back" url={photos.back?.url} onAdd={() => addPhoto('back')} />
      </div>
    </Section>
  )
})

const Explanation = () => (
  <section className="px-15 pt-18 text-12 text-slate leading-18">
    <h2 className="flex items-center gap-5 font-medium text-13 text-ink">
      <CircleHelp size={16} strokeWidth={1.75} />
      为什么需要进行实名认证？
    </h2>
    <p className="mt-6">
      1.根据海关最新政策，购买境外物品，需保证购买人的身份证号与支付软件所绑定的身份证号一致，才能完成清关，如有疑问可联系在线客服；
    </p>
    <p className="mt-4">2. 您的身份证信息将加密保管，澄岫市集保证信息安全，绝不对外泄露！</p>
  </section>
)
