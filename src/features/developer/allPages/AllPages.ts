import { cardPages } from '~/api/content/cardPages'
import { pageGetIndexRecommendListV1 } from '~/api/goods/recommended'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { appParts } from '~/navigation/appParts'
import { openActionLink } from '~/navigation/links'
import { showToastMessage } from '~/ui/feedback/feedback'

interface Entry {
  name: string
  open: () => unknown
}

const features = import.meta.glob<Record<string, unknown>>(['/src/features/*/openers.ts', '!**/otherApps/**'])

const samples: Record<string, unknown> = {
  site_id: siteIds.mercari,
  seller_id: '1',
  page_id: cardPages.levelRules,
  post_id: '1',
  order_sn: 'A1',
  parcel_sn: 'P1',
  message_id: '1',
  url: 'https://m.mall-web.test/Help/index',
  link: 'https://example.jp/goods/1',
  text: '示例',
  keyword: '相机',
  tab: undefined,
  entries: [],
}

export class AllPages {
  groups: { name: string; entries: Entry[] }[] = []

  constructor() {
    makeState(this)
    void this.load()
  }

  private async load() {
    const recommended = await pageGetIndexRecommendListV1('2', { pay_src: '' }).catch(() => undefined)
    const goods = recommended?.list[0]
    const values = { ...samples, goods, pid: goods?.pid }
    const groups = Object.entries(features).map(async ([path, load]) => ({
      name: path.split('/').at(-2) ?? '',
      entries: Object.entries(await load()).flatMap(([name, open]) =>
        typeof open === 'function' && /^(open|show)/.test(name) ? { name, open: () => attempt(() => open(values)) } : [],
      ),
    }))
    const paths = Object.entries(await appParts.linkPaths()).map(([path, { names }]) => ({
      name: path,
      open: () => openActionLink(linkTo(path, names, values)),
    }))
    this.groups = [{ name: 'vo://mall', entries: paths }, ...(await Promise.all(groups))]
  }
}

function linkTo(path: string, names: string[], values: Record<string, unknown>) {
  const requiredNames = names.filter((name) => !name.endsWith('?'))
  return `vo://mall${path}?${new URLSearchParams(requiredNames.map((name) => [name, String(values[name] ?? '1')]))}`
}

const attempt = async (open: () => unknown) => {
  try {
    await open()
  } catch (error) {
    showToastMessage(String(error))
  }
}
