using System.Data;
using Dapper;

namespace Glimmerix.Server;

/// <summary>One change of the database's tables: the file migrations/NUMBER-name.sql.</summary>
sealed record Migration(int Number, string Name, string Sql);

/// <summary>
/// Brings a database up to this build. It records the set of numbers that it has had, so numbers may have gaps,
/// and a lower one may be written later. A file that has been released is never edited.
/// </summary>
static class Migrations
{
    public static IReadOnlyList<Migration> All { get; } =
        [.. typeof(Migrations).Assembly.GetManifestResourceNames().Where(static name => name.EndsWith(".sql")).Select(Read)];

    /// <summary>All that are missing, or none.</summary>
    public static void Apply(IDbConnection database, IReadOnlyList<Migration> migrations)
    {
        if (migrations.GroupBy(static migration => migration.Number).FirstOrDefault(static same => same.Count() > 1) is { } twins)
            throw new MigrationException($"{string.Join(" and ", twins.Select(static migration => migration.Name))} have the same number.");

        using IDbTransaction transaction = database.BeginTransaction();
        database.Execute("CREATE TABLE IF NOT EXISTS migrations (number INTEGER PRIMARY KEY)");
        var applied = database.Query<int>("SELECT number FROM migrations").ToHashSet();
        if (applied.Except(migrations.Select(static migration => migration.Number)).ToArray() is [var unknown, ..])
            throw new MigrationException($"A newer build of the game has used it (migration {unknown}). Update the game.");

        IEnumerable<Migration> missing = migrations.Where(migration => !applied.Contains(migration.Number));
        foreach (Migration migration in missing.OrderBy(static migration => migration.Number))
        {
            database.Execute(migration.Sql);
            database.Execute("INSERT INTO migrations (number) VALUES (@Number)", new { migration.Number });
        }
        transaction.Commit();
    }

    static Migration Read(string name)
    {
        using var file = new StreamReader(typeof(Migrations).Assembly.GetManifestResourceStream(name)!);
        return new Migration(int.Parse(name[..name.IndexOf('-')]), name, file.ReadToEnd());
    }
}

sealed class MigrationException(string message) : Exception(message);
