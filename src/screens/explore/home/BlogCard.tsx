import { Pressable } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { WIDTH } from '@/constants/layout'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import type { BlogPost } from './blogPosts'
import { TitleText } from './TitleText'

/** An article of the blog, which opens in the browser. */
export function BlogCard({ post: { title, link, picture } }: { post: BlogPost }) {
  const open = () => {
    void logEvent(AnalyticsGeneralEventKey.EXPLORE_CLICK_BLOG_ITEM, { item_id: title.html })
    void LinkHelper(link)
  }
  return (
    <Pressable
      role="button"
      testID="discover-blog-card"
      nativeID="blog card"
      onPress={open}
      style={{ width: WIDTH * 0.75, gap: 8 }}
    >
      <CommonImage source={picture} resizeMode="cover" style={{ height: 142, borderRadius: 8 }} />
      <TitleText title={title} variant="F700S14" lineHeight={20} />
    </Pressable>
  )
}
