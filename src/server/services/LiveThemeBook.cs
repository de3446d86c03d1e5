namespace Glimmerix.Server;

/// Live themes. Nobody owns one yet.
static class LiveThemeBook
{
    public static readonly CallTable Calls = new("LiveThemeBook")
    {
        SignedIn =
        {
            ["getList"] = _ => new
            {
                liveThemeCards = Array.Empty<object>(),
                liveThemeSounds = Array.Empty<int>(),
                liveThemeGifs = Array.Empty<int>(),
            },
        },
    };
}
