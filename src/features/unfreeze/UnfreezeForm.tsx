import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { OwnPageLink } from '~/api/client/ownPages'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { Form } from '~/ui/input/fields/Form'
import { TextField } from '~/ui/input/fields/TextField'
import { TextButton } from '~/ui/input/TextButton'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { statements, type UnfreezeRequest } from './UnfreezeRequest'

interface UnfreezeFormProps {
  request: UnfreezeRequest
  subject: ReactNode
  /** The title above the statements that the user must confirm. */
  question: string
  onSubmit: () => unknown
  children?: ReactNode
}

export const UnfreezeForm = observer(function UnfreezeForm(props: UnfreezeFormProps) {
  const { request, subject, question, onSubmit, children } = props
  return (
    <Page background="bg-ground">
      <TitleBar title="申请解除限制" />
      <header className="relative p-15">
        <Art name="unfreeze_top_bcg" className="absolute inset-0 size-full" />
        <div className="relative">{subject}</div>
      </header>
      <Section className="mt-0! p-15">
        <SectionHeader title={question} />
        <div data-section="statements" className="mt-6">
          {statements.map((statement) => (
            <CheckBox
              key={statement.title}
              checked={request.isConfirmed(statement)}
              onChange={(isTrue) => request.setConfirmed(statement, isTrue)}
            >
              <span className="text-14">{statement.title}</span>
              {statement.link && <StatementLink {...statement.link} />}
            </CheckBox>
          ))}
        </div>
      </Section>
      <Section className="flex flex-col gap-9 p-15">
        <h2 className="font-medium text-14">请填写该商品用途和属于国内可贩卖的理由：</h2>
        <Form>
          <TextField
            ariaLabel="申请理由"
            placeholder="申请理由，10字以上（必填）"
            value={request.reason}
            error={request.validation.errorAt('reason')}
            onChange={request.setReason}
            multiline
          />
          {children}
        </Form>
      </Section>
      <p className="px-15 pt-15 text-12 text-slate leading-18">
        最终审核是否通过以澄岫市集判断为准，审核 完成后您会收到审核是否通过的服务通知，通常在3个工作日内返回审核结果。
        <span className="mt-4 block text-red">注意：如多次提交申请审核不通过，或恶意提交申请，将失去申请解除限制的权利。</span>
      </p>
      <BottomBar>
        <Button size="large" className="flex-1" issue={request.validation.hasIssue} onClick={onSubmit}>
          提交审核
        </Button>
      </BottomBar>
    </Page>
  )
})

const StatementLink = ({ name, path }: { name: string; path: OwnPageLink }) => (
  <TextButton className="ml-6 text-14 text-blue" onClick={() => openOwnWebPage(path)}>
    {name}
  </TextButton>
)
