/*
 * Creates or migrates the job tables, guided by the version number that SQLite keeps in the
 * database. Version 2 gains the missing columns and keeps its rows, the current version is left as
 * it is, and anything else is dropped and created anew. The indexes come last, as they need the
 * tables and go with them when those are dropped.
 */
import type { DatabaseWriter } from '@/platform/database/types'

/**
 * Raising this without a migration from the version before makes existing databases start anew.
 */
const VERSION = 3

/**
 * Inserts name their columns from COLUMNS, so a column listed there must exist here too.
 */
const ROW = 'id TEXT PRIMARY KEY NOT NULL, _status TEXT'
const UNIT = `serialNumber TEXT, batchNumber TEXT, productionDate TEXT, expirationDate TEXT,
  companyInformation94 TEXT, companyInformation95 TEXT, companyInformation92 TEXT, companyInformation93 TEXT,
  companyInformation TEXT, expirationDateTime TEXT, tradingInformation TEXT, cookDate TEXT, tid TEXT, epc TEXT`

// A database of an unknown version starts anew: all it holds is loaded again when a job is opened.
const CREATE = `
  DROP TABLE IF EXISTS flow_type_enteries_items;
  DROP TABLE IF EXISTS list_items;
  DROP TABLE IF EXISTS variant_items;
  DROP TABLE IF EXISTS variant_available_ids;
  CREATE TABLE flow_type_enteries_items (${ROW},
    name TEXT NOT NULL, tag TEXT NOT NULL, inventoryId TEXT NOT NULL, fromLocationBarCode TEXT, toLocationBarCode TEXT,
    productId TEXT, variantIdentifier TEXT, identifierType TEXT, quantity NUMERIC, ${UNIT});
  CREATE TABLE list_items (${ROW},
    inventoryDetails TEXT NOT NULL, inventoryId TEXT NOT NULL, tag TEXT NOT NULL, name TEXT, type TEXT NOT NULL,
    isAsset INTEGER, inventoryFieldType TEXT);
  CREATE TABLE variant_items (${ROW},
    tag TEXT NOT NULL, inventoryId TEXT NOT NULL, quantity NUMERIC, productId TEXT, locationName TEXT, locationId TEXT,
    variantStatus TEXT, status TEXT, ${UNIT}, isSubmitted INTEGER, type TEXT NOT NULL, isChangeLocation INTEGER,
    imei TEXT, inventoryFieldType TEXT);
  CREATE TABLE variant_available_ids (${ROW},
    tag TEXT NOT NULL, inventoryId TEXT NOT NULL, variantId TEXT NOT NULL, tid TEXT NOT NULL, type TEXT NOT NULL);`

/**
 * Rows that exist already get null in the new columns.
 */
const MIGRATE_FROM_2 = `
  ALTER TABLE list_items ADD COLUMN inventoryFieldType TEXT;
  ALTER TABLE variant_items ADD COLUMN inventoryFieldType TEXT;`

// One for each way a scan finds its rows, so that its cost does not grow with the job.
const INDEXES = `
  CREATE INDEX IF NOT EXISTS items_by_tag ON list_items (tag, type);
  CREATE INDEX IF NOT EXISTS variants_by_tag ON variant_items (tag, type);
  CREATE INDEX IF NOT EXISTS variants_by_serial ON variant_items (tag, type, serialNumber);
  CREATE INDEX IF NOT EXISTS variants_by_tid ON variant_items (tid, type) WHERE tid IS NOT NULL;
  CREATE INDEX IF NOT EXISTS variants_by_product ON variant_items (productId, tag, type) WHERE productId IS NOT NULL;
  CREATE INDEX IF NOT EXISTS available_by_tid ON variant_available_ids (tid, variantId);
  CREATE INDEX IF NOT EXISTS available_by_variant ON variant_available_ids (variantId);`

export async function bringSchemaUpToDate(db: DatabaseWriter) {
  // A new database reports 0, which leads to CREATE.
  const version = (await db.first<{ user_version: number }>('PRAGMA user_version'))?.user_version
  if (version !== VERSION) await db.exec(`${version === 2 ? MIGRATE_FROM_2 : CREATE} PRAGMA user_version = ${VERSION};`)
  // Runs at each call, whatever the version; IF NOT EXISTS makes repeating it harmless.
  await db.exec(INDEXES)
}
