CREATE TABLE monthsPaid (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    month INTEGER NOT NULL,
    PRIMARY KEY (player, month)
) WITHOUT ROWID;
