import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { phone } from '~/device/phone'
import { openAddressListPage, openRealNameListPage } from '~/features/address/openers'
import { openCardPage } from '~/features/cards/openers'
import { openMyCouponsPage } from '~/features/coupons/openers'
import { openAboutPage } from '~/features/settings/openers'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { openActionLink } from '~/navigation/links'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { userAuthTips } from '~/stores/user/userAuthTips'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { openInviteCode } from '../invitation/openers'
import { openMyPointsPage } from '../openers'

export const MineMenu = observer(function MineMenu() {
  const person = personalCenter.value
  const { invite_code, can_bind_inviter } = person?.user_info.invite_info ?? {}
  const coupons = person?.coupon_info.coupon_count
  return (
    <>
      <Section>
        <Rows>
          <Row
            label="我的优惠券"
            value={person && <Value isNew={Boolean(coupons)}>{`${coupons}张可用`}</Value>}
            onClick={openMyCouponsPage}
          />
          <Row
            label="我的积分"
            hint={<PointsHint />}
            value={person && <Value isNew>{`${person.score_info.score}积分`}</Value>}
            onClick={openMyPointsPage}
          />
          <Row label="邀请好友" hint="每邀请一位好友送200积分" onClick={inviteFriends} />
          {(invite_code || can_bind_inviter) && (
            <Row label={invite_code ? '查看邀请码' : '填写邀请码'} hint="新注册24小时内可填写" onClick={openInviteCode} />
          )}
        </Rows>
      </Section>
      {userStore.isLoggedIn && <UserRows />}
      <Section>
        <Rows>
          <Row label="服务说明" value="更多" onClick={openServices} />
          <Row label="关于" value={`v${phone.appVersion}`} onClick={openAboutPage} />
        </Rows>
      </Section>
    </>
  )
})

const UserRows = observer(function UserRows() {
  const { new_goods_subcribe, user_info } = personalCenter.value ?? {}
  const unread = new_goods_subcribe?.unread_total ?? 0
  return (
    <Section>
      <Rows>
        <Row
          label="新品订阅"
          value={
            unread > 0 ? (
              <Value isNew>
                {`NEW！${unread}个商品`}
                <wbr />
                未查看
              </Value>
            ) : (
              new_goods_subcribe?.has_subscribe && '暂无新品'
            )
          }
          onClick={openNewGoodsPage}
        />
        <Row label="收货地址" value="编辑" onClick={openAddressListPage} />
        <Row
          label="实名认证"
          hint="个人信息将加密管理，仅限海关清关所用"
          value={user_info?.is_auth && '已实名'}
          dot={userAuthTips.mineCert}
          onClick={openRealNameListPage}
        />
      </Rows>
    </Section>
  )
})

const Value = ({ isNew, children }: { isNew: boolean; children: ReactNode }) => (
  <span className={isNew ? 'text-grape' : undefined}>{children}</span>
)

const PointsHint = observer(function PointsHint() {
  const { is_show, expire_tips } = expireScore.value ?? {}
  return is_show && expire_tips ? <span className="text-amber">{expire_tips}</span> : '1积分=1日元，可抵国际运费'
})

async function inviteFriends() {
  if (await ensureLoggedInAsync()) await openActionLink('vo://mall/invite')
}

function openServices() {
  const page_id = personalCenter.value?.config_page_ids.service_desc_page_id
  return page_id ? openCardPage({ page_id }) : openOwnWebPage('/Help/index')
}
