import { useState } from 'react'
import { SiteTabBar } from './SiteTabBar'

function Sites() {
  const [siteId, choose] = useState('2')
  return (
    <div className="-mx-15">
      <SiteTabBar siteId={siteId} onChange={choose} />
    </div>
  )
}

export default { SiteTabBar: <Sites /> }
