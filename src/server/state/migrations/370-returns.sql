-- Each day of play knows the return after a long absence that it belongs to. So a wrong date changes that of no other day.
INSERT OR IGNORE INTO playDays SELECT id, (lastLogin - 1704034800000) / 86400000, lastLogin, 0, 0 FROM players WHERE lastLogin > 0;
ALTER TABLE playDays ADD COLUMN returnedAt INTEGER;
ALTER TABLE playDays ADD COLUMN isDoubtful INTEGER NOT NULL DEFAULT 0;
UPDATE playDays SET returnedAt = (SELECT returnedAt FROM players WHERE id = player);
ALTER TABLE players DROP COLUMN returnedAt;
ALTER TABLE players DROP COLUMN returnedBefore;
ALTER TABLE players DROP COLUMN awaySince;
