-- The artist pack in use.
ALTER TABLE players ADD COLUMN artistPack INTEGER;
