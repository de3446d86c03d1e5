-- A player may be linked to several accounts. So each identity knows when it was last used, and which one it stands in for.
ALTER TABLE identities ADD COLUMN usedAt INTEGER NOT NULL DEFAULT 0;
ALTER TABLE identities ADD COLUMN replaces TEXT;
