import axios from 'axios'
import { requestURL } from '@/core/requestURL'
import { withoutNulls } from '@/core/withoutNulls'
import { readTitle, type Title } from './spotlights'

const TIME_LIMIT = 30_000

export type BlogPost = { title: Title; link: string; picture?: string }

/** The latest articles of the blog. Its site is no part of the service and gets no token. */
export async function getBlogPost(): Promise<BlogPost[]> {
  type Post = { title?: { rendered?: string }; link?: string; vellomi_featured_image_url?: string }
  const { data } = await axios.get<Post[]>(requestURL.GET_BLOG_POST, { timeout: TIME_LIMIT })
  const posts = withoutNulls(data).map(async ({ title, link, vellomi_featured_image_url: picture }) =>
    link ? [{ title: await readTitle(title?.rendered), link, picture }] : [],
  )
  return (await Promise.all(posts)).flat()
}
