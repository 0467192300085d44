import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { uploadedFile } from '~/api/content/upload'
import { shareConfig } from '~/api/posts/offsitePosts'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'
import { Button } from '~/ui/input/Button'
import { ChoiceField } from '~/ui/input/fields/ChoiceField'
import { TextField } from '~/ui/input/fields/TextField'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoSlot } from '~/ui/photo/form/PhotoSlot'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { openSubmittedShareOrdersPage } from '../openers'
import { type OffsiteShareArgs, OffsiteShareSubmission, titleFields } from './OffsiteShareSubmission'
import { PlatformGuide, ShareOrderSubmitNotice } from './PlatformGuide'

export default observer(function OffsiteShareSubmitPage({ order_sn, from, close, layer }: LayerProps<OffsiteShareArgs>) {
  const submission = usePageState(() => new OffsiteShareSubmission({ order_sn, from }, close))
  usePreload(openSubmittedShareOrdersPage.load)
  useEffect(() => {
    layer.beforeClose = unsavedChangesGuard(() => submission.hasUnsent)
  }, [layer, submission])
  return (
    <Page background="bg-ground">
      <TitleBar title="上传晒单截图" />
      <QueryView query={submission.config} sample={sample}>
        {({ platform_list, attention }) => (
          <>
            <Form submission={submission} />
            <PlatformGuide platform={submission.platform ?? platform_list[0]} />
            <ShareOrderSubmitNotice attention={attention} />
            <BottomBar>
              <Button size="large" className="flex-1" issue={submission.validation.hasIssue} onClick={submission.submit}>
                提交信息
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample = shareConfig({
  platform_list: [
    {
      platform: '',
      explain: '发布时要带上的话题，要写下的内容，还有要附上的图片',
      desc_img: blankPicture,
      example_img: blankPicture,
    },
  ],
})

const Form = observer(function Form({ submission }: { submission: OffsiteShareSubmission }) {
  const { order_sn, platform, title, link, picture, validation, change } = submission
  const titleField = titleFields[platform?.platform ?? '']
  useUnsentInput('platform', platform?.platform, submission.restorePlatform)
  useUnsentInput('screenshot', picture, (json) => change({ picture: uploadedFile(json) }))
  return (
    <Section>
      <Rows>
        <TextField
          variant="row"
          label="订单编号"
          placeholder="请输入订单编号"
          value={order_sn}
          error={validation.errorAt('order_sn')}
          onChange={(order_sn) => change({ order_sn })}
        />
        <ChoiceField
          variant="row"
          label="晒单平台"
          placeholder="请选择晒单平台"
          value={platform?.name}
          error={validation.errorAt('platform')}
          onClick={submission.choosePlatform}
        />
        {titleField && (
          <TextField
            variant="row"
            {...titleField}
            value={title}
            error={validation.errorAt('title')}
            onChange={(title) => change({ title })}
          />
        )}
        <TextField
          variant="row"
          label="晒单链接"
          placeholder="请复制您的晒单链接"
          inputMode="url"
          value={link}
          error={validation.errorAt('link')}
          onChange={(link) => change({ link })}
        />
        <div
          data-section="picture"
          className="relative flex gap-10 px-15 py-12 before:absolute before:inset-x-15 before:top-0 before:h-[0.5px] before:bg-line"
        >
          <h2 className="min-w-[5.4em] self-start text-15 leading-24">上传截图</h2>
          <div>
            <PhotoSlot
              name="截图"
              url={picture?.url}
              onAdd={submission.pickPicture}
              onRemove={() => change({ picture: undefined })}
            />
            <p className="mt-4 text-12 text-red leading-17 empty:hidden">{validation.errorAt('picture')}</p>
          </div>
        </div>
      </Rows>
    </Section>
  )
})
