-- What has become of a league week: 0 until it is paid, 1 when its result was interrupted, 2 while it is shown, 3 after that.
ALTER TABLE leagueWeeks ADD COLUMN result INTEGER NOT NULL DEFAULT 0;

-- Who has a later week has been paid. Beside that week stood whether the result before it was still shown.
UPDATE leagueWeeks AS seat SET result = (
    SELECT 3 - mayJump FROM leagueWeeks AS later WHERE later.player = seat.player AND later.week > seat.week ORDER BY week LIMIT 1)
WHERE EXISTS (SELECT 1 FROM leagueWeeks AS later WHERE later.player = seat.player AND later.week > seat.week);
UPDATE leagueWeeks AS seat SET result = 1
WHERE result = 0 AND EXISTS (SELECT 1 FROM giftsTaken WHERE player = seat.player AND kind = 'LeagueWeeks' AND code = seat.week);

DELETE FROM giftsTaken WHERE kind = 'LeagueWeeks';
ALTER TABLE leagueWeeks DROP COLUMN mayJump;
