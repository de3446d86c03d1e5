-- The grades in which a player has been sent the twin of their first card at the top level.
CREATE TABLE twinsSent (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    grade INTEGER NOT NULL,
    PRIMARY KEY (player, grade)
) WITHOUT ROWID;
