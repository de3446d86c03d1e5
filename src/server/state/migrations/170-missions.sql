-- What was handed out in a period that is over is deleted, and its id never comes again.
CREATE TABLE missions (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    category INTEGER NOT NULL,
    code INTEGER NOT NULL,
    period INTEGER NOT NULL,
    status INTEGER NOT NULL,
    progress INTEGER NOT NULL,
    -- Only plays of these count; null for any.
    onlyGroup INTEGER,
    onlySong INTEGER,
    leastDifficulty INTEGER,
    createdAt INTEGER NOT NULL,
    UNIQUE (player, category, code, period)
);
