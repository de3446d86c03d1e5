-- Card slots are won, too, and those don't count towards the next step of the store. Who bought how many was never noted: as many as fit.
ALTER TABLE players ADD COLUMN slotsBought INTEGER NOT NULL DEFAULT 0;
UPDATE players SET slotsBought =
    (SELECT MAX(column1) FROM (VALUES (0), (10), (20), (30), (40), (50), (75), (100), (150), (200), (250), (300)) WHERE column1 <= quantity)
FROM wallets WHERE player = players.id AND goods = 3;
