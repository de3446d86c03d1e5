-- Thirty cards and more came in one letter, which can be taken only when there is room for all.
WITH RECURSIVE later (id, rest) AS (
    SELECT id, quantity - 10 FROM messages WHERE goods IN (0, 1, 15) AND quantity > 10
    UNION ALL SELECT id, rest - 10 FROM later WHERE rest > 10
)
INSERT INTO messages (player, kind, subject, body, sender, expiresAt, goods, quantity, code, grade, level)
SELECT player, kind, subject, body, sender, expiresAt, goods, MIN(rest, 10), code, grade, level FROM later JOIN messages USING (id);
UPDATE messages SET quantity = 10 WHERE goods IN (0, 1, 15) AND quantity > 10;
