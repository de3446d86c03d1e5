-- A player's battles in a season. Codes come round again, so a season is known by its start.
CREATE TABLE battleRecords (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    season INTEGER NOT NULL,
    win INTEGER NOT NULL,
    draw INTEGER NOT NULL,
    lose INTEGER NOT NULL,
    -- Those of the lost ones that were left.
    disconnected INTEGER NOT NULL,
    -- The last win or draw, or else the first battle.
    reachedAt INTEGER NOT NULL,
    isPaid INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (season, player)
) WITHOUT ROWID;
CREATE INDEX battleRecordsOfPlayers ON battleRecords (player);

-- The battles begun on the last day on which a player has battled.
CREATE TABLE battleDays (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    day INTEGER NOT NULL,
    plays INTEGER NOT NULL
);
