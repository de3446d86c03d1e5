ALTER TABLE players ADD COLUMN specialCode INTEGER NOT NULL DEFAULT 0;
ALTER TABLE players ADD COLUMN returnedAt INTEGER;
-- Since the last sign-in.
ALTER TABLE players ADD COLUMN hasFetchedPost INTEGER NOT NULL DEFAULT 0;

CREATE TABLE belongings (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    goods INTEGER NOT NULL,
    code INTEGER NOT NULL,
    quantity INTEGER NOT NULL CHECK (quantity >= 0),
    createdAt INTEGER NOT NULL,
    UNIQUE (player, goods, code)
);

CREATE TABLE messages (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    kind INTEGER NOT NULL,
    subject TEXT NOT NULL,
    body TEXT NOT NULL,
    sender TEXT,
    expiresAt INTEGER,
    goods INTEGER,
    quantity INTEGER NOT NULL,
    code INTEGER NOT NULL,
    grade INTEGER,
    level INTEGER NOT NULL
);
CREATE INDEX messagesOfPlayer ON messages (player);

CREATE TABLE infoCards (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    topColour TEXT NOT NULL DEFAULT '',
    bottomColour TEXT NOT NULL DEFAULT '',
    card INTEGER REFERENCES cards (id) ON DELETE SET NULL,
    theme INTEGER,
    background INTEGER,
    status TEXT NOT NULL DEFAULT ''
);
CREATE INDEX infoCardsOfCard ON infoCards (card);

CREATE TABLE statistics (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    figure INTEGER NOT NULL,
    target TEXT NOT NULL,
    value INTEGER NOT NULL,
    updatedAt INTEGER NOT NULL,
    endAt INTEGER NOT NULL,
    PRIMARY KEY (player, figure, target)
) WITHOUT ROWID;

CREATE TABLE rivals (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    number INTEGER NOT NULL UNIQUE,
    skill REAL NOT NULL
);
