-- The coupons and offers that have paid a player: the table's name, and the row's code.
CREATE TABLE giftsTaken (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    kind TEXT NOT NULL,
    code INTEGER NOT NULL,
    PRIMARY KEY (player, kind, code)
);

-- The devices that want push messages, and how often each message has opened the game.
CREATE TABLE pushDevices (device TEXT PRIMARY KEY, owner INTEGER NOT NULL, token TEXT NOT NULL, language TEXT NOT NULL);
CREATE TABLE pushOpenings (message INTEGER PRIMARY KEY, count INTEGER NOT NULL);
