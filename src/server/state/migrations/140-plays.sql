-- A player's latest play. Its id is the session's, and then the transaction's.
CREATE TABLE plays (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL UNIQUE REFERENCES players (id) ON DELETE CASCADE,
    kind INTEGER NOT NULL,
    song INTEGER NOT NULL,
    difficulty INTEGER NOT NULL,
    startedAt INTEGER NOT NULL,
    isCompleted INTEGER NOT NULL DEFAULT 0,
    -- The rhythm points that an advert can still bring a second time.
    pointsAgain INTEGER NOT NULL DEFAULT 0
);

-- Those who have watched an advert for their next play.
CREATE TABLE paidPlays (player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE);

-- The best ever at each difficulty; a play without a star leaves a row with none.
CREATE TABLE songStars (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    song INTEGER NOT NULL,
    difficulty INTEGER NOT NULL,
    stars INTEGER NOT NULL,
    isAllSuperPerfect INTEGER NOT NULL,
    PRIMARY KEY (player, song, difficulty)
) WITHOUT ROWID;

-- The best play of each month and of each season of world records.
CREATE TABLE songBests (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    song INTEGER NOT NULL,
    span INTEGER NOT NULL,
    number INTEGER NOT NULL,
    score INTEGER NOT NULL,
    difficulty INTEGER NOT NULL,
    stars INTEGER NOT NULL,
    playedAt INTEGER NOT NULL,
    cards TEXT NOT NULL,
    PRIMARY KEY (player, song, span, number)
) WITHOUT ROWID;
CREATE INDEX songBestsOfSpan ON songBests (span, number, song);

-- Without tries it is over, and counts the clears until the next one.
CREATE TABLE challenges (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    song INTEGER NOT NULL DEFAULT 0,
    difficulty INTEGER NOT NULL DEFAULT 0,
    target INTEGER NOT NULL DEFAULT 0,
    tries INTEGER NOT NULL DEFAULT 0,
    clearsSince INTEGER NOT NULL DEFAULT 0
);

-- The card of a first clear, until the player takes it.
CREATE TABLE cardOffers (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL UNIQUE REFERENCES players (id) ON DELETE CASCADE,
    song INTEGER NOT NULL,
    card INTEGER NOT NULL,
    grade INTEGER NOT NULL,
    drawsLeft INTEGER NOT NULL
);
