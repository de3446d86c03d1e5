-- The server machine's uptime at a play's start, in ms: nobody can set that clock.
ALTER TABLE plays ADD COLUMN startedUptime INTEGER NOT NULL DEFAULT 0;
