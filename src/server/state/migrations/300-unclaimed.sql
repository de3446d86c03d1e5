-- What players have earned and not claimed yet: a row for each kind of goods. Once its time is up it comes by post.
CREATE TABLE unclaimed (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    source TEXT NOT NULL,
    until INTEGER NOT NULL,
    goods INTEGER NOT NULL,
    quantity INTEGER NOT NULL,
    code INTEGER NOT NULL,
    grade INTEGER,
    level INTEGER NOT NULL
);
CREATE INDEX unclaimedOfPlayer ON unclaimed (player, source);

-- An offered jump is offered again at the next start, and until now nobody noted who had taken or declined it.
UPDATE leagueWeeks SET mayJump = 0;
