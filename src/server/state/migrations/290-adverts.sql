-- When a player was last paid for an advert in each place.
CREATE TABLE advertViews (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    place INTEGER NOT NULL,
    watchedAt INTEGER NOT NULL,
    PRIMARY KEY (player, place)
);
