using Dapper;

namespace Glimmerix.Server;

/// <summary>Clients report here where a song was failed or given up. That helps to adjust the charts.</summary>
static class Failures
{
    // These reports need no sign-in, so they must not be able to fill the disk.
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
