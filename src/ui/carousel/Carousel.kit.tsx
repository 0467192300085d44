import { useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { AutoRotatingBanner } from './AutoRotatingBanner'
import { GoodsPictureCarousel } from './GoodsPictureCarousel'
import { PageCarousel } from './PageCarousel'
import { SlidingPageIndicator } from './SlidingPageIndicator'

const pictures = ['1f4f7', '1f9f8', '1f45f', '231a', '1f3a7'].map((code) => `/picture/${code}.svg`)
const adverts = ['tea-slim', 'camera-slim', 'newyear-slim'].map((name) => ({
  img: `/picture/banner-${name}.svg`,
  action: 'vo://mall/main',
}))

function GoodsPictures() {
  const [index, setIndex] = useState(0)
  return (
    <>
      <GoodsPictureCarousel
        pictures={pictures}
        tagText="满减活动"
        pictureIndex={index}
        onPictureIndex={setIndex}
        onOfficialPurchaseTap={() => showToastMessage('官方代购')}
        onPictureTap={(tapped) => showToastMessage(String(tapped + 1))}
      />
      <button className="h-40" onClick={() => setIndex(3)}>
        Show the fourth
      </button>
    </>
  )
}

export default {
  GoodsPictureCarousel: GoodsPictures,
  'GoodsPictureCarousel: one picture': <GoodsPictureCarousel pictures={pictures.slice(0, 1)} className="h-120 w-full" />,
  AutoRotatingBanner: <AutoRotatingBanner items={adverts} />,
  'AutoRotatingBanner: two': <AutoRotatingBanner items={adverts.slice(0, 2)} />,
  'PageCarousel: turns by itself': (
    <PageCarousel pageCount={3} autoPlayInterval={2000} showPageIndicator className="h-120 rounded-6">
      {(page) => <RetryNetworkImage imageUrl={pictures[page]} className="size-full" />}
    </PageCarousel>
  ),
  'PageCarousel: turns upwards': (
    <PageCarousel pageCount={3} autoPlayInterval={2000} axis="y" className="h-40 rounded-6 bg-mist">
      {(page) => <p className="grid h-full place-items-center">第 {page + 1} 条消息</p>}
    </PageCarousel>
  ),
  SlidingPageIndicator: <SlidingPageIndicator page={2} count={5} />,
}
