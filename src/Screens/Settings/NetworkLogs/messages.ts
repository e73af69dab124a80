/**
 * Texts of the network log screen, each a react-intl descriptor with an id to look up the
 * translation and a default used when none is found. Ids must stay unique and stable, since a
 * renamed id loses its translation and falls back to the English default.
 */
export const messages = {
  title: { id: 'networkLogs.title', defaultMessage: 'Network Logs' },
  search: { id: 'networkLogs.search', defaultMessage: 'Search addresses' },
  all: { id: 'networkLogs.all', defaultMessage: 'All' },
  failed: { id: 'networkLogs.failed', defaultMessage: 'Failed' },
  pause: { id: 'networkLogs.pause', defaultMessage: 'Pause recording' },
  resume: { id: 'networkLogs.resume', defaultMessage: 'Resume recording' },
  clear: { id: 'networkLogs.clear', defaultMessage: 'Clear the log' },
  share: { id: 'networkLogs.share', defaultMessage: 'Share the log' },
  empty: { id: 'networkLogs.empty', defaultMessage: 'No requests recorded' },
  request: { id: 'networkLogs.request', defaultMessage: 'Request' },
  reply: { id: 'networkLogs.reply', defaultMessage: 'Reply' },
  noReply: { id: 'networkLogs.noReply', defaultMessage: 'No reply' },
}
