-- The live-theme card that a member wears, the one that is a group's background, and the theme that leads (at place 0).
CREATE TABLE liveThemeUses (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    use INTEGER NOT NULL,
    place INTEGER NOT NULL,
    code INTEGER NOT NULL,
    PRIMARY KEY (player, use, place)
) WITHOUT ROWID;
