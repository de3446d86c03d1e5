-- A shelf is the name of a catalogue table. What came out of a shared stock stays sold when its buyer leaves.
CREATE TABLE purchases (
    player INTEGER REFERENCES players (id) ON DELETE SET NULL,
    shelf TEXT NOT NULL,
    code INTEGER NOT NULL,
    at INTEGER NOT NULL
);
CREATE INDEX purchasesOfPlayer ON purchases (player, shelf, code);

CREATE TABLE orders (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    shelf TEXT NOT NULL,
    code INTEGER NOT NULL,
    sku TEXT NOT NULL,
    isGranted INTEGER NOT NULL DEFAULT 0
);

-- The practice store's ledger. States: 0 waiting, 1 paid, 2 confirmed.
CREATE TABLE payments (
    id TEXT PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    sku TEXT NOT NULL,
    payload INTEGER NOT NULL UNIQUE,
    state INTEGER NOT NULL
);

CREATE TABLE memberships (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    code INTEGER NOT NULL,
    firstDay INTEGER NOT NULL,
    daysPosted INTEGER NOT NULL,
    PRIMARY KEY (player, code)
);

-- Each run of a reward, known by its start, has points of its own.
CREATE TABLE purchasePoints (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    code INTEGER NOT NULL,
    since INTEGER NOT NULL,
    points INTEGER NOT NULL,
    PRIMARY KEY (player, code, since)
);

CREATE TABLE personalShops (
    player INTEGER PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE,
    day INTEGER NOT NULL,
    period INTEGER NOT NULL,
    renewals INTEGER NOT NULL
);

CREATE TABLE personalOffers (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    code INTEGER NOT NULL,
    card INTEGER,
    units INTEGER NOT NULL
);
CREATE INDEX personalOffersOfPlayer ON personalOffers (player);
