import { Headset, UserRound } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { ProcessLog } from '~/api/aftersales/photos'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { errorBorder, FieldNotes, inputMarks } from '~/ui/input/fields/field'
import { growWithText } from '~/ui/input/fields/growWithText'
import { TextInput } from '~/ui/input/fields/TextInput'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { smoothScrollToTop } from '~/ui/list/smoothScroll'
import { PhotoRow } from '~/ui/photo/form/PhotoRow'
import { QueryView } from '~/ui/state/QueryView'
import { Tag } from '~/ui/text/tags/Tag'
import type { PhotosArgs } from '../openers'
import { GroupOfPhotos, sampleRecord, WarehousePhoto } from '../photos/PhotoGroup'
import { hasComplained, isHandled } from '../photos/UnboxingPhotos'
import { type Complaint, GoodsFeedback, latestMessage, maxPictures } from './GoodsFeedback'

export default observer(function GoodsFeedbackPage({ args, close }: LayerProps<PhotosArgs, boolean>) {
  const form = usePageState(() => new GoodsFeedback(args, close))
  const scroller = useRef<HTMLDivElement>(null)
  /** The latest message shows at the top. */
  const submit = async () => {
    if ((await form.submit()) && scroller.current) smoothScrollToTop(scroller.current)
  }
  return (
    <Page ref={scroller} background="bg-ground">
      <TitleBar title="问题反馈" />
      <QueryView query={form.complaint} fallbackAction={openOrderAction(args.order_sn)} sample={{ record: sampleRecord }}>
        {(complaint) => (
          <>
            <Words form={form} complaint={complaint} />
            <Photos form={form} complaint={complaint} />
            <Pictures form={form} complaint={complaint} />
            <BottomBar>
              <Button size="large" variant="secondary" onClick={() => close(false)}>
                取消
              </Button>
              <Button
                size="large"
                variant={isOver(complaint) ? 'secondary' : 'primary'}
                className="flex-1"
                issue={isReply(complaint) && form.validation.hasIssue}
                onClick={submit}
              >
                {isOver(complaint) ? '反馈已处理' : hasComplained(complaint.record) ? '添加回复' : '提交反馈'}
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const isReply = ({ record }: Complaint) => hasComplained(record) && !isHandled(record)
const isOver = ({ record }: Complaint) => hasComplained(record) && isHandled(record)

interface PartProps {
  form: GoodsFeedback
  complaint: Complaint
}

const Words = observer(function Words({ form: { draft, validation }, complaint }: PartProps) {
  const id = useId()
  const error = validation.errorAt('text')
  const latest = latestMessage(complaint.record)
  useUnsentInput('complaint', draft, draft.restore)
  return (
    <Section>
      <p className="text-13 text-slate leading-20">
        提交问题反馈后，将根据您的反馈内容协助与卖家沟通。请详细描述商品出现的问题，并保持联系方式畅通，工作人员可能会与您联系处理。
      </p>
      {latest && <LatestMessage word={latest} />}
      <label className={`mt-15 block rounded-12 p-12 ${isOver(complaint) ? 'bg-mist' : 'bg-butter'} ${errorBorder(error)}`}>
        <b className="font-semibold text-16">问题描述</b>
        <TextInput
          multiline
          // React calls a new function after each render, so the field grows with its text.
          ref={(field) => growWithText(field)}
          className="field-sizing-content mt-6 block min-h-84 w-full resize-none bg-transparent text-14 leading-22 outline-none placeholder:text-slate"
          placeholder="请输入您要反馈的问题~"
          readOnly={isOver(complaint)}
          value={isOver(complaint) ? (complaint.feedback?.comment ?? '') : draft.text}
          onChange={draft.setText}
          {...inputMarks(id, error)}
        />
      </label>
      <FieldNotes id={id} error={error} />
    </Section>
  )
})

const LatestMessage = ({ word: { content, sender_type } }: { word: ProcessLog }) => {
  const isService = sender_type === 'admin'
  const Icon = isService ? Headset : UserRound
  return (
    <section className="mt-15">
      <h2 className="font-semibold text-16">最新信息</h2>
      <div className="mt-9 flex items-start gap-9 rounded-12 bg-mist p-12">
        <Tag tone={isService ? 'good' : 'plain'} className={`shrink-0 font-medium ${isService ? '' : 'bg-grape/8! text-grape'}`}>
          <Icon size={13} strokeWidth={2} aria-hidden />
          {isService ? '客服' : '用户'}
        </Tag>
        <p className="wrap-anywhere min-w-0 flex-1 whitespace-pre-line text-14 leading-22">{content}</p>
      </div>
    </section>
  )
}

const Photos = observer(function Photos({ form: { draft }, complaint: { record, feedback } }: PartProps) {
  const isSent = hasComplained(record)
  const chosen = isSent ? (feedback?.selected_pic_ids ?? []) : draft.photoIds
  return (
    <Section>
      <SectionHeader title="请选择您发现问题的照片" />
      {record.pic_list.map((group, index) => (
        <section key={index} className="mt-9 [&_h2]:font-normal [&_h2]:text-14 [&_ul]:mt-0">
          <GroupOfPhotos group={group}>
            {({ id, text, img }) => (
              <li key={id} className="flex flex-col justify-end">
                <CheckBox checked={chosen.includes(id)} disabled={isSent} onChange={() => draft.togglePhoto(id)}>
                  {text}
                </CheckBox>
                <WarehousePhoto img={img} name={text} isChosen={chosen.includes(id)} />
              </li>
            )}
          </GroupOfPhotos>
        </section>
      ))}
    </Section>
  )
})

const Pictures = observer(function Pictures({ form, complaint: { record, feedback } }: PartProps) {
  const { draft } = form
  const isSent = hasComplained(record)
  const images = feedback?.imgs ?? []
  return (
    <Section>
      <SectionHeader title={`其他相关图片(${isSent ? images.length : draft.pictures.length}/${maxPictures})`} />
      {isSent ? (
        <ul className="mt-12 grid grid-cols-2 gap-12 empty:hidden">
          {images.map(({ url }) => (
            <li key={url}>
              <WarehousePhoto img={url} name="图片" />
            </li>
          ))}
        </ul>
      ) : (
        <div className="mt-12">
          <PhotoRow photos={draft.pictures} onChange={draft.setPictures} onAdd={form.addPictures} max={maxPictures} />
        </div>
      )}
    </Section>
  )
})
