-- A player's weeks in the weekly league. The latest is theirs until its result has been fetched.
CREATE TABLE leagueWeeks (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    week INTEGER NOT NULL,
    class INTEGER NOT NULL,
    -- Which of the groups of that week and class.
    squad INTEGER NOT NULL,
    joinedAt INTEGER NOT NULL,
    -- Up to here the rivals who have passed the player have left their gifts.
    giftsUntil INTEGER NOT NULL,
    mayJump INTEGER NOT NULL,
    PRIMARY KEY (player, week)
) WITHOUT ROWID;
CREATE INDEX leagueGroups ON leagueWeeks (week, class, squad);

-- The best of each song in a week, with the card that led the play.
CREATE TABLE leagueScores (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    week INTEGER NOT NULL,
    song INTEGER NOT NULL,
    score INTEGER NOT NULL,
    at INTEGER NOT NULL,
    card INTEGER,
    grade INTEGER,
    level INTEGER,
    PRIMARY KEY (player, week, song)
) WITHOUT ROWID;

CREATE TABLE leagueGifts (
    id INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    sender INTEGER NOT NULL
);

-- The days of the star league on which a player has played or changed the song. Days count from 1.
CREATE TABLE starDays (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    week INTEGER NOT NULL,
    day INTEGER NOT NULL,
    song INTEGER NOT NULL,
    score INTEGER NOT NULL,
    at INTEGER NOT NULL,
    plays INTEGER NOT NULL,
    changes INTEGER NOT NULL,
    PRIMARY KEY (week, player, day)
) WITHOUT ROWID;

CREATE TABLE starWeeksPaid (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    week INTEGER NOT NULL,
    PRIMARY KEY (player, week)
) WITHOUT ROWID;

CREATE TABLE seasonsPaid (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    season INTEGER NOT NULL,
    PRIMARY KEY (player, season)
) WITHOUT ROWID;
