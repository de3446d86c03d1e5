-- When the order was opened. Earlier builds didn't note it.
ALTER TABLE orders ADD COLUMN at INTEGER;
