-- A player's points in a pass are among their belongings. The taken rewards are one bit a tier.
CREATE TABLE passes (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    pass INTEGER NOT NULL,
    isPremium INTEGER NOT NULL DEFAULT 0,
    freeTaken INTEGER NOT NULL DEFAULT 0,
    premiumTaken INTEGER NOT NULL DEFAULT 0,
    createdAt INTEGER NOT NULL,
    PRIMARY KEY (player, pass)
) WITHOUT ROWID;
