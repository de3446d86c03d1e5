-- Which rows of the table Circulars a player has been sent.
CREATE TABLE circularsSent (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    code INTEGER NOT NULL,
    PRIMARY KEY (player, code)
) WITHOUT ROWID;
