export {
  deleteAPIRequest,
  deleteAPIRequestWithPayload,
  getAPIRequest,
  postAPIRequest,
  putAPIRequest,
} from './restClient'
export { requestURL } from './requestURL'
