-- The songs (isGroup 0) and groups (1) that a player has given a heart.
CREATE TABLE favourites (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    isGroup INTEGER NOT NULL,
    code INTEGER NOT NULL,
    PRIMARY KEY (player, isGroup, code)
) WITHOUT ROWID;

-- How often a player has played a song to its end, week by week.
CREATE TABLE songPlays (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    song INTEGER NOT NULL,
    week INTEGER NOT NULL,
    count INTEGER NOT NULL,
    PRIMARY KEY (player, song, week)
) WITHOUT ROWID;

-- How far a player is with a song's photo or video. Status 0 is locked, 1 claimed, 2 unlocked.
CREATE TABLE songContents (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    content INTEGER NOT NULL,
    progress INTEGER NOT NULL,
    status INTEGER NOT NULL,
    PRIMARY KEY (player, content)
) WITHOUT ROWID;
