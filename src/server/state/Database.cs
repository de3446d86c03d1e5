using System.Data;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Glimmerix.Server;

/// <summary>The one file that holds all players. Calls take turns on one connection.</summary>
sealed class Database : IDisposable
{
    readonly string path;
    readonly SqliteConnection connection;
    readonly Lock turn = new();

    public Database(string folder)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, "players.db");
        var how = new SqliteConnectionStringBuilder { DataSource = path, ForeignKeys = true, Pooling = false };
        connection = new SqliteConnection(how.ToString());
        try
        {
            connection.Open();
            connection.Execute("PRAGMA journal_mode = WAL");
            Migrations.Apply(connection, Migrations.All);
        }
        catch (Exception problem) when (problem is SqliteException or MigrationException)
        {
            connection.Dispose();
            throw Unusable(problem);
        }
    }

    public SettingException Unusable(Exception problem) =>
        new($"{path} cannot be used as the players' database: {problem.Message}", problem);

    public T Use<T>(Func<IDbConnection, T> work)
    {
        lock (turn)
            return work(connection);
    }

    public void Dispose() => connection.Dispose();
}
