-- What can be claimed follows from the records themselves. A season's rewards may be claimed, or come by post, up to its end and after.
ALTER TABLE passes ADD COLUMN endsAt INTEGER;

-- Rounds of four weeks had the passes 2000 to 2119, and rounds of five weeks 2200 to 2319. The first began on the first day of 2024 in Seoul.
UPDATE passes SET endsAt = 1704034800000 + 604800000 * IIF(pass < 2200, 4 * (pass - 1999), 5 * (pass - 2199));

-- Sheets that were over at the last sign-in have been paid by post: one round took six weeks, all others two.
UPDATE sheets SET taken = (1 << days) - 1
WHERE since + 604800000 * IIF(sheet = 101, 6, 2) <= (SELECT lastLogin FROM players WHERE id = player);

-- Notes were posted with the next call after their season's or sheet's end: what was over at the last call and has none left, is paid.
-- Earlier builds have paid nothing. They didn't write the uptime of a play's start either.
CREATE TEMP TABLE lastCall AS
SELECT at FROM answers WHERE EXISTS (SELECT 1 FROM plays WHERE startedUptime > 0) ORDER BY rowid DESC LIMIT 1;
UPDATE passes SET endsAt = NULL WHERE endsAt <= (SELECT at FROM lastCall)
AND NOT EXISTS (SELECT 1 FROM unclaimed WHERE player = passes.player AND source LIKE 'pass ' || pass || ' %');
UPDATE sheets SET taken = (1 << days) - 1
WHERE since + 604800000 * IIF(sheet = 101, 6, 2) <= (SELECT at FROM lastCall)
AND NOT EXISTS (SELECT 1 FROM unclaimed WHERE player = sheets.player AND source LIKE 'sheet ' || sheet || ' ' || since || ' %');
DROP TABLE lastCall;

-- A date that was set wrong may bring the next round too soon, and then the last again.
CREATE TABLE sheetRounds (
    player INTEGER NOT NULL REFERENCES players (id) ON DELETE CASCADE,
    sheet INTEGER NOT NULL,
    since INTEGER NOT NULL,
    days INTEGER NOT NULL,
    lastDay INTEGER NOT NULL,
    taken INTEGER NOT NULL,
    PRIMARY KEY (player, sheet, since)
) WITHOUT ROWID;
INSERT INTO sheetRounds SELECT player, sheet, since, days, lastDay, taken FROM sheets;
DROP TABLE sheets;
ALTER TABLE sheetRounds RENAME TO sheets;

-- Of the notes only those are still needed whose record is gone.
DELETE FROM unclaimed WHERE source LIKE 'pass %'
OR EXISTS (SELECT 1 FROM missions WHERE missions.player = unclaimed.player AND source = 'mission ' || id)
OR EXISTS (SELECT 1 FROM sheets WHERE sheets.player = unclaimed.player AND source LIKE 'sheet ' || sheet || ' ' || since || ' %')
OR EXISTS (
    SELECT 1 FROM playTimes WHERE playTimes.player = unclaimed.player
    AND source LIKE 'play time ' || ((createdAt - 1704034800000) / 86400000) || ' %'
);
INSERT INTO belongings (player, goods, code, quantity, createdAt)
SELECT player, goods, code, SUM(quantity), 0 FROM unclaimed WHERE goods = 60 GROUP BY player, code
ON CONFLICT DO UPDATE SET quantity = quantity + excluded.quantity;
INSERT INTO messages (player, kind, subject, body, goods, quantity, code, grade, level)
SELECT player, 3, 'Locale@505200003', 'Locale@505200004', goods, SUM(quantity), code, grade, level FROM unclaimed WHERE goods <> 60
GROUP BY player, goods, code, grade, level;
DROP TABLE unclaimed;
