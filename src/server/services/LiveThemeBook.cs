namespace Glimmerix.Server;

/// The live-theme cards, sounds and videos that a player owns.
static class LiveThemeBook
{
    public static readonly CallTable Calls = new("LiveThemeBook")
    {
        SignedIn = { ["getList"] = GetList },
    };

    static object GetList(Call call)
    {
        int[] Owned(Goods goods) => [.. Belongings.Of(call, goods).Select(item => item.Code)];
        var (sounds, videos) = (Owned(Goods.LiveThemeSound), Owned(Goods.LiveThemeVideo));
        int? Carried(Belonging card, string column, int[] owned) =>
            call.Catalogue.Row("LiveThemeCardData", card.Code)?.Number(column) is { } code && owned.Contains(code) ? code : null;

        return new
        {
            liveThemeCards = Belongings.Of(call, Goods.LiveThemeCard).Select(card => new
            {
                objectID = card.Id,
                liveThemeCard = card.Code,
                liveThemeSound = Carried(card, "liveThemeSoundID", sounds),
                liveThemeGif = Carried(card, "liveThemeGifID", videos),
            }),
            liveThemeSounds = sounds,
            liveThemeGifs = videos,
        };
    }
}
