-- A guest that an unlink has begun cannot sign in before it is confirmed.
ALTER TABLE identities ADD COLUMN isConfirmed INTEGER NOT NULL DEFAULT 1;
CREATE INDEX identitiesOfPlayer ON identities (player);

CREATE TABLE serviceAccounts (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    name TEXT NOT NULL UNIQUE COLLATE NOCASE,
    passwordHash TEXT NOT NULL,
    email TEXT COLLATE NOCASE,
    isVerified INTEGER NOT NULL DEFAULT 0,
    birthYear TEXT NOT NULL DEFAULT '',
    gender INTEGER NOT NULL DEFAULT 0,
    wantsNews INTEGER NOT NULL DEFAULT 0,
    hasGift INTEGER NOT NULL DEFAULT 0,
    codeHash TEXT,
    codeExpiresAt INTEGER NOT NULL DEFAULT 0,
    codeTriesLeft INTEGER NOT NULL DEFAULT 0
);
-- Only whoever has read an address's mail can keep others from it.
CREATE UNIQUE INDEX verifiedAddresses ON serviceAccounts (email) WHERE isVerified;

CREATE TABLE secrets (hash BLOB PRIMARY KEY, kind INTEGER NOT NULL, owner INTEGER NOT NULL, expiresAt INTEGER NOT NULL) WITHOUT ROWID;
