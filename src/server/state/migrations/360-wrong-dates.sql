-- A date that was set wrong may bring another day or another comeback, and then the last again. So each has its own record.
CREATE TABLE playDays (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    day INTEGER NOT NULL,
    createdAt INTEGER NOT NULL,
    reached INTEGER NOT NULL,
    taken INTEGER NOT NULL,
    PRIMARY KEY (player, day)
) WITHOUT ROWID;
INSERT INTO playDays SELECT player, (createdAt - 1704034800000) / 86400000, createdAt, reached, taken FROM playTimes;
DROP TABLE playTimes;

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

-- The last sign-in before returnedAt. If that is still to come, this tells whether the player was away at all.
ALTER TABLE players ADD COLUMN awaySince INTEGER;
