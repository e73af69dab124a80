/** Only the browser has to claim the database files; there a second tab would break them. */
export const claimDatabase = async () => {}
