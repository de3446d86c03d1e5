using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;

namespace Glimmerix.Tests;

public class MigrationTests
{
    [Fact]
    public async Task APlayerOfTheFirstBuildStillGetsIn()
    {
        await using RunningServer server = await RunningServer.Start(folder =>
        {
            using var first = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
            first.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "fixtures", "first-players.sql")));
        });
        var player = new PlayerClient(server)
        { UserId = "e7789b26daa84c81a80719edda4aa2e9", Password = "8e77541af56917f8697058a17ea6610f" };

        JsonNode user = (await player.SignIn()).Result["user"]!;
        Assert.Equal(("Pico", 10000, 1), ((string)user["nickname"]!, (int)user["freeRhythmPoint"]!, (int)user["myLobbyBg"]!));
        Assert.Equal(6, (await player.Ask("CardInventory.getCardList")).Result.AsArray().Count);
    }

    [Fact]
    public void EachRunsOnceWheneverItArrivesAndANewerBuildSDatabaseIsRefused()
    {
        using var database = new SqliteConnection("Data Source=:memory:");
        database.Open();
        Migration Step(int number) => new(number, $"{number}-step.sql", $"INSERT INTO steps VALUES ({number})");
        var first = new Migration(1, "001-first.sql", "CREATE TABLE steps (number)");

        Migrations.Apply(database, [Step(230), first]);
        Migrations.Apply(database, [Step(230), Step(240), Step(140), first]);
        Migration[] all = [first, Step(140), Step(230), Step(240)];
        Assert.Throws<SqliteException>(
            () => Migrations.Apply(database, [.. all, Step(250), Step(260) with { Sql = "DROP TABLE missing" }]));
        Assert.Equal([230, 140, 240], database.Query<int>("SELECT number FROM steps ORDER BY rowid"));

        Assert.Contains("newer build", Assert.Throws<MigrationException>(() => Migrations.Apply(database, all[..3])).Message);
        Assert.Contains("same number", Assert.Throws<MigrationException>(() => Migrations.Apply(database, [.. all, Step(140)])).Message);
    }
}
