using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// The catalogue has an edition for each day, because its dates follow the clock. A client gets the newest when it starts, and may go on
/// with it as long as its rounds reach: nobody has to restart at midnight. The rules look into past editions for rewards that are still
/// owed.
/// </summary>
sealed class Editions
{
    const int MostKept = 8;

    readonly TimeProvider clock;
    readonly Press press;
    readonly Dictionary<string, Table> undated = [];
    readonly Dictionary<string, Func<Period, Table>> dated = [];
    readonly Dictionary<int, DateTimeOffset> lastCurrent = [];
    readonly Lock turn = new();
    readonly Dictionary<int, Catalogue> kept = [];

    public Editions(Tables tables, Press press, TimeProvider clock)
    {
        (this.press, this.clock) = (press, clock);
        foreach ((string name, List<JsonObject> rows) in tables)
        {
            Table Make(List<JsonObject> rows) => new(rows, tables.StayOnServer.Contains(name) ? null : press.Print(name, rows));

            if (name == Calendar.Table)
                dated.Add(name, today => Make(Calendar.Fill(rows, tables["ArtistData"], Call.DayOf(today.Start))));
            else if (!Locales.Tables.Contains(name) && Dating.IsDated(rows))
                dated.Add(name, today => Make(Dating.LayOut(name, rows, today)));
            else
                undated.Add(name, Make(rows));
        }
        // Makes the first edition now, so that faulty content stops the start.
        _ = Current;
    }

    public Catalogue Current => At(clock.GetUtcNow());

    public Catalogue At(DateTimeOffset time)
    {
        var today = Period.Day(time);
        lock (turn)
        {
            if (kept.TryGetValue(today.Number, out Catalogue? known))
                return known;

            var tables = new Dictionary<string, Table>(undated);
            foreach ((string name, Func<Period, Table> make) in dated)
                tables.Add(name, make(today));
            var catalogue = new Catalogue(tables, press);
            // An edition that is needed again is made again quickly.
            if (kept.Count == MostKept)
                kept.Clear();
            kept.Add(today.Number, catalogue);
            lastCurrent[catalogue.Version] = today.Start;
            return catalogue;
        }
    }

    public bool Accepts(int version, DateTimeOffset now)
    {
        lock (turn)
            return At(now).Version == version
                || (lastCurrent.TryGetValue(version, out DateTimeOffset day) && (now - day).Duration() < Dating.Reach);
    }
}
