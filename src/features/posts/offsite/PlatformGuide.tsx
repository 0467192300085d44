import type { SharePlatform } from '~/api/posts/offsitePosts'
import { IconPicture } from '~/ui/art/IconPicture'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Notes } from '~/ui/text/Notes'

export const PlatformGuide = ({ platform }: { platform?: SharePlatform }) => {
  const { name = '', explain, desc_img, example_img } = platform ?? {}
  return (
    <Section>
      <SectionHeader title={`${name}晒单说明`} />
      {platform && (
        <div className="mt-9 flex gap-12">
          <p className="min-w-0 flex-1 self-start text-14 leading-21">{explain}</p>
          {desc_img && (
            <figure className="w-2/5 shrink-0 self-start overflow-hidden rounded-12 bg-mist">
              <IconPicture icon={desc_img} className="aspect-146/103 w-full object-cover!" />
              {desc_img.includes('asset') && (
                <figcaption className="py-4 text-center text-12 text-slate">官方账号截图</figcaption>
              )}
            </figure>
          )}
        </div>
      )}
      {example_img && (
        <>
          <h3 className="mt-15 mb-8 font-medium text-14">晒单示例</h3>
          <IconPicture icon={example_img} className="w-full rounded-12 bg-mist" />
        </>
      )}
    </Section>
  )
}

const accounts = { weibo: '@澄岫市集', bilibili: '@澄岫市集官方' }

const notices = [
  '我们将在3~5个工作日内审核您登记的晒单，审核通过之前晒单不可删，不可仅自己可见',
  '单笔订单在单个平台重复晒单及晒合单内子订单的行为将不会作为多次晒单申请积分奖励，如有发现重复领取，会取消后面的积分奖励哟~',
  '部分百度贴吧发帖需审核，请确认您的帖子已通过审核后再进行登记。（确认方法：退出登录后查看是否还能看到帖子）',
  <>
    问：如何确认您的投稿有没有被采用？
    <br />
    答：关注<b>{accounts.weibo}</b>，关注<b>{accounts.bilibili}</b>，被采用的视频投稿将在官博发布
  </>,
]

export const ShareOrderSubmitNotice = ({ attention }: { attention: string }) => (
  <Section>
    <SectionHeader title="注意事项" />
    {attention ? (
      <HtmlContentView html={attention} className="mt-9 text-13 text-slate leading-20" />
    ) : (
      <Notes notes={notices} className="mt-9" />
    )}
  </Section>
)
