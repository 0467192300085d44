import { useState } from 'react'
import { SiteTabBar } from './SiteTabBar'

function Sites() {
  const [siteId, setSiteId] = useState('2')
  return (
    <div className="-mx-15">
      <SiteTabBar siteId={siteId} onChange={setSiteId} />
    </div>
  )
}

export default { SiteTabBar: <Sites /> }
