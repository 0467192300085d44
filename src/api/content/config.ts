import { apiHostNames } from '../client/hosts'
import { membersOf } from '../client/parseResponse'
import {
  defaultsUnlessSent,
  ifSent,
  isSet,
  jsonToDoubleOrNone,
  jsonToFlag,
  jsonToInt,
  jsonToIntList,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  readLater,
  record,
  required,
  requiredOrEmpty,
  withDefault,
  within,
} from '../client/read'
import { get, type NoParams } from '../client/request'
import { userCouponFields } from '../rewards/userCoupon'

const siteConfig = record({
  jump: orEmpty(
    listOrMembersOf(
      record({
        site_id: jsonToString,
        action: jsonToString,
        bg_img: jsonToString,
      }),
    ),
  ),
  detail: orEmpty(
    listOrMembersOf(
      record({
        id: jsonToString,
        name: jsonToString,
        cnName: jsonToString,
        logo: jsonToString,
        backColor: jsonToString,
        bgColor: jsonToString,
        icon: jsonToString,
        action: jsonToString,
        goods_icon: jsonToString,
        small_icon: jsonToString,
      }),
    ),
  ),
  ai_search: orNone(
    record({
      site_ids: jsonToIntList,
      enable_by_image_site_ids: jsonToIntList,
      default_site_id: jsonToIntList,
      enable_translate: isSet,
      /** Logos by the sites' ids, for the list in which the user chooses sites to search together. */
      site_logo: jsonToStringMap,
    }),
  ),
  show_composite_search: isSet,
})

/** `nothing`: only a picture. `options`: a choice of links. `levelUp` and `newLevel`: the user's new level. */
export const adTypes = { nothing: 0, link: 1, coupon: 2, signIn: 3, options: 4, levelUp: 6, newLevel: 12 } as const
const popupAd = record({
  id: jsonToString,
  img: jsonToString,
  img2: jsonToString,
  /** One of `adTypes`. Statistics also report types that the app doesn't know. */
  type: jsonToIntOrNone,
  action: jsonToString,
  coupon_id: jsonToString,
  detail: (json) => json,
  message: jsonToString,
  options: orEmpty(listOrMembersOf(record({ name: jsonToString, action: jsonToString }))),
  padding: jsonToString,
  dialog_width: jsonToDoubleOrNone,
})
export type PopupAdConfig = RecordOf<typeof popupAd>

/** `normal`: every few days. `forced`: at each start, and the user can't skip it. */
export const reminderLevels = { none: 0, normal: 1, forced: 2 } as const
const appUpgrade = record({
  upgrade: isSet,
  pop_level: oneOf(reminderLevels, reminderLevels.normal),
  /** Days between two reminders. */
  expire_days: withDefault(jsonToIntOrNone, 2),
  android_download_url: jsonToString,
  android_apk_url: jsonToString,
  feature_list: jsonToStringList,
  jump_miniappid: jsonToString,
})
export type AppUpgradeConfig = RecordOf<typeof appUpgrade>

export const signInPrompts = { never: 0, onceADay: 1, always: 2 } as const
const signInPrompt = oneOf(signInPrompts)
export const signInLooks = { pop: 1, popV2: 2, pageYellow: 3, pageRed: 4 } as const
const login = record({
  type: oneOf(signInLooks),
  goods: signInPrompt,
  post: signInPrompt,
  search: signInPrompt,
  ad_img: jsonToString,
  theme2coupon: jsonToString,
  theme3coupon: jsonToString,
  theme4coupon: jsonToString,
})

const privilegeCondition = record({ desc: jsonToString, level: jsonToInt })
const vipPrivilege = record({
  action: jsonToString,
  cond: orEmpty(listOrMembersOf(privilegeCondition)),
  icon: jsonToString,
  id: jsonToInt,
  level_cond: orNone(privilegeCondition),
  name: jsonToString,
})
export type VipPrivilege = RecordOf<typeof vipPrivilege>
export const vipPrivilegeList = orEmpty(listOrMembersOf(vipPrivilege))

const privilegesByLevel: Reader<Map<number, VipPrivilege[]>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([level, list]) => [jsonToInt(level), vipPrivilegeList(list)]))

const vipCoupon = record({ ...userCouponFields, site_id: jsonToStringList, site_name: jsonToString })

export const vipLevels = listOf(
  record({
    icon: jsonToString,
    icon_l: jsonToString,
    level: jsonToInt,
    min_active_value: jsonToInt,
    name: jsonToString,
    show_privilege_ids: jsonToIntList,
  }),
)

/** `yen`: an amount. `rate`: the part of a fee that the user still pays. */
export const couponUnits = { yen: 1, rate: 2 } as const

export const vipCoupons = listOrMembersOf(
  record({
    cnt: withDefault(within(0, 99, jsonToIntOrNone), 0),
    coupon_info: orNone(vipCoupon),
    coupon_unit: oneOf(couponUnits),
    id: jsonToString,
    received_cnt: jsonToInt,
  }),
)

export const userVipFields = {
  all_privilege: privilegesByLevel,
  icon_group: orEmpty(
    listOrMembersOf(
      record({
        level_list: jsonToIntList,
        icon_group: orEmpty(
          listOf(
            record({
              title: jsonToString,
              icon_list: orEmpty(
                listOf(record({ action: jsonToString, icon: jsonToString, id: jsonToInt, slogan: jsonToString })),
              ),
            }),
          ),
        ),
      }),
    ),
  ),
  is_paid: jsonToFlag,
  level: orEmpty(vipLevels),
  coupon_detail: orEmpty(vipCoupons),
}
export const userVipConfig = record(userVipFields)
export type UserVipConfig = RecordOf<typeof userVipConfig>

const headerSkin = orNone(record({ img: jsonToString, name: jsonToString, id: jsonToString }))

/** Accepts 0, `false`, lists and records as "none", so that they close no account. */
const reason: Reader<string> = (json) => {
  const text = typeof json === 'object' ? '' : jsonToString(json).trim()
  return ['0', 'false', 'null', '[]', '{}'].includes(text) ? '' : text
}

/** Reads a very long text as '', since each request sends it back, and servers refuse long URLs. */
const testGroups: Reader<string> = (json) => {
  const text = jsonToString(json)
  return text.length > 2000 ? '' : text
}

const remoteAppConfig = record({
  site_config: orNone(siteConfig),
  index_bottom: requiredOrEmpty(
    record({ site_list: listOf(record({ site_id: jsonToString, site_name: jsonToString, bg_img: jsonToString })) }),
  ),
  pop_ad: orNone(popupAd),
  app_upgrade: orNone(appUpgrade),
  show_site_list: jsonToIntList,
  /** Hosts of the API. The app switches to the first one at once, and to the next if that can't be reached. */
  api_host_list: apiHostNames,
  order_remarks: jsonToStringMap,
  client_ip: jsonToString,
  new_goods_pop: orNone(record({ pimg: jsonToString, unread_total: jsonToInt })),
  user_vip_config: orNone(userVipConfig),
  login: orNone(login),
  /** The user's test groups, as a JSON text. Each request sends it back unchanged. */
  abt: testGroups,
  user_info: ifSent(
    record({
      uid: jsonToString,
      /** If `banned` isn't empty, the account is closed. */
      frozen: defaultsUnlessSent(record({ banned: reason })),
      /** Whether the user may ask for withheld items and keywords. */
      apply_priv: isSet,
      order_pay_cnt: jsonToInt,
    }),
  ),
  sunshine_customs: orNone(
    record({ service_desc: orEmpty(listOf(record({ name: jsonToString, desc: jsonToString, page_id: jsonToString }))) }),
  ),
  risk: orNone(record({ search_img_check: orNone(record({ sites: jsonToStringList })) })),
  personal_center_un_login_ad: orNone(record({ login_img: jsonToString })),
  tab_bar_ad: orNone(record({ img: jsonToString, action: jsonToString })),
  home_header_skin_info: orNone(record({ current: headerSkin, default: headerSkin })),
  image_replace_host: jsonToObject,
})
export type RemoteAppConfig = RecordOf<typeof remoteAppConfig>

/**
 * Reads the configuration. Fails if `index_bottom` is missing, which the app can't do without, or if `user_info` is unreadable,
 * since it says whether the account is closed.
 */
export const parseRemoteAppConfig = required(remoteAppConfig)

/** If the configuration is broken, the app keeps the old one. */
export const userGetConfig = get<NoParams, unknown>('/User/getConfig', readLater(parseRemoteAppConfig))

const userAuthTips = orNone(record({ force_upload_idcard: jsonToFlag, my_tips: jsonToFlag, user_auth_tips: jsonToFlag }))
type UserAuthTipsConfig = NonNullable<RecordOf<typeof userAuthTips>>
export const userGetAsyncConfig = get<NoParams, UserAuthTipsConfig | undefined>('/User/getAsyncConfig', userAuthTips)
