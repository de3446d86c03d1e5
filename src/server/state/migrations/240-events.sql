-- Each holds only the round, comeback, day or event that the player saw last. Days are day numbers; "taken" has a bit a gift.
CREATE TABLE sheets (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    sheet INTEGER NOT NULL,
    since INTEGER NOT NULL,
    days INTEGER NOT NULL,
    lastDay INTEGER NOT NULL,
    taken INTEGER NOT NULL,
    PRIMARY KEY (player, sheet)
) WITHOUT ROWID;

CREATE TABLE comebackGifts (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    since INTEGER NOT NULL,
    days INTEGER NOT NULL,
    lastDay INTEGER NOT NULL
);

CREATE TABLE playTimes (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    createdAt INTEGER NOT NULL,
    reached INTEGER NOT NULL,
    taken INTEGER NOT NULL
);

CREATE TABLE collectors (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    code INTEGER NOT NULL,
    tickets INTEGER NOT NULL,
    basicAt INTEGER,
    premiumAt INTEGER,
    premiums INTEGER NOT NULL
);
