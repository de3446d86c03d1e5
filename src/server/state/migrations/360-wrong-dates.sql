-- A date that was set wrong may bring another day or another comeback, and then the last again. So each has its own record. Each day of
-- play also knows the return after a long absence that it belongs to.
CREATE TABLE playDays (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    day INTEGER NOT NULL,
    createdAt INTEGER NOT NULL,
    reached INTEGER NOT NULL,
    taken INTEGER NOT NULL,
    returnedAt INTEGER,
    isDoubtful INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (player, day)
) WITHOUT ROWID;
INSERT INTO playDays (player, day, createdAt, reached, taken)
SELECT player, (createdAt - 1704034800000) / 86400000, createdAt, reached, taken FROM playTimes;
INSERT OR IGNORE INTO playDays (player, day, createdAt, reached, taken)
SELECT id, (lastLogin - 1704034800000) / 86400000, lastLogin, 0, 0 FROM players WHERE lastLogin > 0;
UPDATE playDays SET returnedAt = (SELECT returnedAt FROM players WHERE id = player);
-- If the last start's date was ahead, no day lies before the next start. So it goes on from the last return. That counts as recent: the
-- player has been here since. If the return had the date that was ahead, it goes on from the one before, 14 days and more earlier.
INSERT OR IGNORE INTO playDays (player, day, createdAt, reached, taken, returnedAt)
SELECT id, (returnedAt - 1704034800000) / 86400000, MAX(returnedAt, lastLogin - 13 * 86400000), 0, 0, returnedAt FROM players
UNION ALL SELECT id, 0, returnedAt - 14 * 86400000, 0, 0, returnedBefore FROM players WHERE returnedBefore > 0;
DROP TABLE playTimes;
ALTER TABLE players DROP COLUMN returnedAt;
ALTER TABLE players DROP COLUMN returnedBefore;

CREATE TABLE gifts (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    since INTEGER NOT NULL,
    days INTEGER NOT NULL,
    visits INTEGER NOT NULL,
    PRIMARY KEY (player, since)
) WITHOUT ROWID;
INSERT INTO gifts SELECT player, since, days, visits FROM comebackGifts;
DROP TABLE comebackGifts;
ALTER TABLE gifts RENAME TO comebackGifts;
