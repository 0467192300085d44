import { useState } from 'react'
import { parseRemoteAppConfig } from '~/api/config'
import { remoteConfig } from '~/stores/remoteConfig'
import { SiteTabBar } from './SiteTabBar'

const pictures = ['1f4f7', '1f9f8', '1f45f', '1f4da', '1f3ae', '1f457']
const names = ['煤炉', '雅虎日拍', '乐天市场', '日本亚马逊', '骏河屋', 'ZOZOTOWN']

function Sites({ count }: { count: number }) {
  const [siteId, choose] = useState('1')
  useState(() => {
    const site_list = names.map((site_name, id) => ({ site_id: String(id), site_name, bg_img: `/picture/${pictures[id]}.svg` }))
    remoteConfig.config = parseRemoteAppConfig({ index_bottom: { site_list: site_list.slice(0, count) } })
  })
  return (
    <div className="-mx-15">
      <SiteTabBar siteId={siteId} onChosen={choose} />
    </div>
  )
}

export default { sites: <Sites count={6} /> }
