// The local service also serves the built app, so its address is the page's own.
export const developmentHost = window.location.origin
