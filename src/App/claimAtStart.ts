import { claimDatabase } from '@/platform/database/claim'

// Goes on beside the loading of everything else; whoever needs the database waits for the same claim.
claimDatabase().catch(() => {})
