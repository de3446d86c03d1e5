using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>The hashtags for shared pictures. Rows whose time hasn't begun are only read when the table is opened again.</summary>
public static partial class ShareHashtagControl
{
    public sealed partial class Data(ShareHashtagData model) : TimedRow<ShareHashtagData>(model)
    {
        /// <summary>A JSON list of texts' codes.</summary>
        public string? HashtagCode => model.HashtagCode;
        public int MarketLocale => model.MarketLocale;
        public string? MarketLink => model.MarketLink;
    }

    static readonly ContentTable<short, ShareHashtagData, Data> table =
        new(static row => new Data(row) is var data && data.IsDisplayed(TimeControl.CurrentTime) ? data : null);

    /// <summary>The current row. It is used until its time ends.</summary>
    public static Data? CurrentData { get; private set; }

    public static void Open()
    {
        table.Open();
        CurrentData = null;
    }

    public static void Close()
    {
        table.Close();
        CurrentData = null;
    }

    /// <summary>Returns the hashtags, each on its own line.</summary>
    public static string FindCurrentHashtag() =>
        string.Join('\n', WireJson.ReadCodes<int>(Current()?.HashtagCode).Select(static code => Say(code)));

    public static string FindCurrentMarketLink() => Current() is { } row ? Say(row.MarketLocale) + row.MarketLink : "";

    static Data? Current()
    {
        DateTime now = TimeControl.CurrentTime;
        if (CurrentData?.IsDisplayed(now) != true)
            CurrentData = table.All.Where(row => row.IsDisplayed(now)).OrderBy(static row => row.StartAt).LastOrDefault();
        return CurrentData;
    }
}
