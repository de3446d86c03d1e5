-- The level of the last step that a player has taken on each ladder of the card book.
CREATE TABLE collectionSteps (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    ladder INTEGER NOT NULL,
    level INTEGER NOT NULL,
    PRIMARY KEY (player, ladder)
) WITHOUT ROWID;
