/** The state of a load, in the server's word and with a colour; "Unknown" when the server says nothing. */
export const loadStatus = (status?: string) => ({
  text: status ? status.charAt(0).toUpperCase() + status.slice(1) : 'Unknown',
  color: status === 'successful' ? 'green' : 'orange',
});
