/** How a load is going, in the server's word and a colour; nothing is known of one without a word. */
export const loadStatus = (status?: string) => ({
  text: status ? status.charAt(0).toUpperCase() + status.slice(1) : 'Unknown',
  color: status === 'successful' ? 'green' : 'orange',
});
