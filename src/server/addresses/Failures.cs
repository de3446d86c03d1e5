namespace Glimmerix.Server;

/// Clients say here where a song was failed or given up. Whoever tunes the charts reads it in the log.
static class Failures
{
    public static void Map(WebApplication app) => app.MapPost("/failures/add", (Failure failure, ILogger<Failure> log) =>
    {
        log.LogInformation("{Failure}", failure);
        return Results.Ok();
    });

    /// The time is counted in half minutes.
    sealed record Failure(long Owner, int MusicID, int Difficult, int DeadTime, int Combo, int Miss, int Score, int Surrender);
}
