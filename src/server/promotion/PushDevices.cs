using Dapper;

namespace Glimmerix.Server;

/// <summary>Records which devices want push messages, and which messages have opened the game. This server sends none.</summary>
static class PushDevices
{
    // These requests need no sign-in, so they must not be able to fill the disk.
    const int MostKept = 10_000, LongestText = 256;

    public static void Map(WebApplication app, Database database)
    {
        app.MapPost("/cloud-messaging/enroll/{edition}/{server}", (Enrolment device) =>
        {
            if (new[] { device.Token, device.Udid, device.Lang }.Any(static text => text is not { Length: > 0 and <= LongestText }))
                return Results.BadRequest();

            Keep("pushDevices", "INSERT OR REPLACE INTO pushDevices VALUES (@Udid, @Owner, @Token, @Lang)", device);
            return Results.Ok();
        });
        app.MapPost("/cloud-messaging/counter/{edition}/{server}", (Opening opening) =>
            Keep("pushOpenings", "INSERT INTO pushOpenings VALUES (@Id, 1) ON CONFLICT DO UPDATE SET count = count + 1", opening));

        void Keep(string table, string insert, object row) => database.Use(connection => connection.Execute(
            $"{insert}; DELETE FROM {table} WHERE rowid NOT IN (SELECT rowid FROM {table} ORDER BY rowid DESC LIMIT {MostKept})", row));
    }

    sealed record Enrolment(long Owner, string? Token, string? Lang, string? Udid);

    sealed record Opening(int Id);
}
