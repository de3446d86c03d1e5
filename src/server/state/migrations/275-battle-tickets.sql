-- A player's latest search for a battle. Its token is known by its hash, and is gone when its battle is over.
CREATE TABLE battleTickets (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    hash BLOB UNIQUE,
    expiresAt INTEGER NOT NULL,
    -- 0 unused, 1 searching, 2 in a battle.
    stage INTEGER NOT NULL DEFAULT 0,
    -- After leaving a battle, there is no new search before this.
    barredUntil INTEGER NOT NULL DEFAULT 0
);
