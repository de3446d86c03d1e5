-- How a player has hit lately, in songs and in battles: the share of each judgement.
CREATE TABLE forms (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    isBattle INTEGER NOT NULL,
    miss REAL NOT NULL,
    good REAL NOT NULL,
    perfect REAL NOT NULL,
    superPerfect REAL NOT NULL,
    PRIMARY KEY (player, isBattle)
) WITHOUT ROWID;
