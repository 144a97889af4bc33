#pragma once

/// Imports 200,000 new runners with their results into a database that already holds their horses, people and
/// odds, then inserts the same finished rows with one prepared statement and nothing else: the engine's own
/// limit.
int BenchImport();
