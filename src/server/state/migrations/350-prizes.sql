-- The rewards are JSON; null if an earlier build has paid them. An open one has a new result since, and its end pays the rest.
CREATE TABLE prizes (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    kind INTEGER NOT NULL,
    period INTEGER NOT NULL,
    rewards TEXT,
    isOpen INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (player, kind, period)
) WITHOUT ROWID;
INSERT INTO prizes (player, kind, period)
SELECT player, 0, month FROM monthsPaid UNION ALL SELECT player, 1, season FROM seasonsPaid
UNION ALL SELECT player, 2, week FROM starWeeksPaid UNION ALL SELECT player, 3, season FROM battleRecords WHERE isPaid;
DROP TABLE monthsPaid;
DROP TABLE seasonsPaid;
DROP TABLE starWeeksPaid;
ALTER TABLE battleRecords DROP COLUMN isPaid;

-- The days on which the player came, a bit each: that of the day's number, modulo 64.
ALTER TABLE sheets RENAME COLUMN lastDay TO visits;
ALTER TABLE comebackGifts RENAME COLUMN lastDay TO visits;
UPDATE sheets SET visits = 1 << visits % 64;
UPDATE comebackGifts SET visits = 1 << visits % 64;

-- What returnedAt was before, in case the date was wrong.
ALTER TABLE players ADD COLUMN returnedBefore INTEGER;
