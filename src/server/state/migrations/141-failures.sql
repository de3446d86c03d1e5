-- The latest plays that did not reach their end, whoever's they were.
CREATE TABLE failures (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    song INTEGER NOT NULL,
    difficulty INTEGER NOT NULL,
    halfMinute INTEGER NOT NULL,
    misses INTEGER NOT NULL,
    score INTEGER NOT NULL,
    isGivenUp INTEGER NOT NULL
);
