using Dapper;

namespace Glimmerix.Server;

/// <summary>Clients say here where a song was failed or given up, for whoever tunes the charts.</summary>
static class Failures
{
    // Nobody signs in for it, so it must not fill the disk.
    const int MostKept = 10_000;

    public static void Map(WebApplication app, Database database) => app.MapPost("/failures/add", (Failure failure) =>
    {
        database.Use(connection => connection.Execute(
            """
            INSERT INTO failures (song, difficulty, halfMinute, misses, score, isGivenUp)
            VALUES (@MusicID, @Difficult, @DeadTime, @Miss, @Score, @Surrender);
            DELETE FROM failures WHERE id <= last_insert_rowid() - @MostKept
            """,
            new { failure.MusicID, failure.Difficult, failure.DeadTime, failure.Miss, failure.Score, failure.Surrender, MostKept }));
        return Results.Ok();
    });

    sealed record Failure(int MusicID, int Difficult, int DeadTime, int Miss, int Score, int Surrender);
}
