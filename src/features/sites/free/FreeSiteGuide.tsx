import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openOutside } from '~/api/client/openOutside'
import type { SiteEntry } from '~/api/sellers/sites'
import { sourceUrl } from '~/features/web/sourceUrl'
import type { LayerProps } from '~/navigation/opener'
import { sendUserActionEvent } from '~/stores/statistics'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { showToastMessage } from '~/ui/feedback/feedback'
import { BubbleHeader } from '~/ui/feedback/popups/BubbleHeader'
import { Button } from '~/ui/input/Button'
import { Panel } from '~/ui/layout/Section'

export default observer(function FreeSiteGuide({ site, close }: LayerProps<{ site: SiteEntry }, boolean>) {
  const answer = (goesOn: boolean) => {
    void sendUserActionEvent({ ns: 'mainSite', mt: 'dialog', tai: goesOn ? 'confirm' : 'close' })
    close(goesOn)
  }
  const visitSource = async () => {
    void sendUserActionEvent({ ns: 'mainSite', mt: 'copy' })
    const url = sourceUrl(site.domain)
    if (!url) return showToastMessage('源站链接不是有效的链接')
    const content = `即将离开澄岫市集，在浏览器打开\n${url}`
    const leaves = await showConfirmDialog({ content, confirmText: '前往原站' })
    close(false)
    if (leaves) openOutside(url)
  }
  return (
    <>
      <BubbleHeader picture={site.img_url} siteKey={site.site_id} title={site.site_name}>
        <p className="mt-6 text-12 leading-18">该站点为悦拾购站点，请按以下步骤申请代购</p>
      </BubbleHeader>
      <ol className="grid gap-15 px-18 py-24 text-14 leading-20">
        <Step name="第一步" text="点击原站链接，在浏览器打开原站查找商品">
          <Panel className="mt-8 flex flex-wrap items-center justify-between gap-8 p-12">
            <span className="min-w-0 flex-1 break-all text-13 text-slate">{site.domain}</span>
            <Button variant="outline" size="small" onClick={visitSource}>
              前往原站
            </Button>
          </Panel>
        </Step>
        <Step name="第二步" text="从浏览器复制商品页面URL链接" />
        <Step name="第三步" text={'切回澄岫市集并允许读取剪切板\n自动解析商品链接'} />
      </ol>
      <DialogButtons cancelText="我知道啦" confirmText="前往悦拾购" onAnswer={answer} />
    </>
  )
})

const Step = ({ name, text, children }: { name: string; text: string; children?: ReactNode }) => (
  <li className="whitespace-pre-line">
    <b className="mr-8 font-semibold">{name}</b>
    {text}
    {children}
  </li>
)
