import { Headset, Languages, MessageCircleMore, Share } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { SharedPreferenceKey } from '~/device/preferences'
import { openCardPage } from '~/features/cards/openers'
import { shareGoods } from '~/features/otherApps/share'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { unsetByDefault } from '~/stores/storage/StoredValue'
import { TipBubble } from '~/ui/art/TipBubble'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { isForSale } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import type { GoodsTranslation } from '../state/GoodsTranslation'
import { askCustomerService } from './customerService'

/** Items that aren't for sale have no bottom bar, so customer service is here. */
export const GoodsTopBar = observer(function GoodsTopBar({ page }: { page: GoodsDetailPageState }) {
  const { sectionRefs, translation } = page
  const goods = page.loading.unavailable ? undefined : page.goods
  return (
    <TitleBar
      hiddenTitle={page.loading.unavailable && '商品'}
      transparent
      onPicture
      actions={
        goods && (
          <>
            {!isForSale(goods) && (
              <div ref={sectionRefs.customerService}>
                <TitleBarButton ariaLabel="客服" onClick={() => askCustomerService(goods, page)}>
                  <Headset />
                </TitleBarButton>
              </div>
            )}
            <TitleBarButton ariaLabel="企业微信" onClick={() => openCardPage({ page_id: cardPages.weChatService })}>
              <MessageCircleMore className="text-green" />
            </TitleBarButton>
            <div ref={sectionRefs.translate} className="relative">
              <TitleBarButton ariaLabel={translation.isShown ? '显示原文' : '翻译'} onClick={() => translate(translation)}>
                <Languages className={translation.isShown ? 'text-grape' : undefined} />
              </TitleBarButton>
              <TranslationTip />
            </div>
            <div ref={sectionRefs.share}>
              <TitleBarButton
                ariaLabel="分享"
                onClick={() => shareGoods({ ...goods, pname: translation.title, picture: page.pictures.cover })}
              >
                <Share />
              </TitleBarButton>
            </div>
          </>
        )
      }
    />
  )
})

/** Unset until the first translation. */
const tipClosed = new StoredUserValue(
  SharedPreferenceKey.goodsDetailTranslateTipClose1,
  unsetByDefault,
  (visitorValue, userValue) => userValue || visitorValue,
)

function translate(translation: GoodsTranslation) {
  if (tipClosed.value === undefined) tipClosed.set(false)
  translation.toggle()
}

const TranslationTip = observer(function TranslationTip() {
  if (tipClosed.value !== false) return null
  return (
    <button
      className="fade-in absolute top-full right-0 mt-4 whitespace-nowrap group-data-scrolled/bar:hidden"
      onClick={() => tipClosed.set(true)}
    >
      <TipBubble tail="top" at="calc(100% - 22px)">
        由第三方提供自动翻译，内容仅供参考~
      </TipBubble>
    </button>
  )
})
