namespace Glimmerix.Music;

/// <summary>A day of the star league: a past one, today, or a future one.</summary>
public sealed class SelectMusicStarItemView : View
{
    /// <param name="dayInterval">Days from today. A past day is below 0.</param>
    public sealed record Params(int dayInterval, AlbumStarItemView.Params itemParams);

    public required AlbumStarItemView albumToday, album;
    public required AlbumLockView lockView;

    public void Refresh(Params p)
    {
        albumToday.Object.Active = p.dayInterval == 0;
        album.Object.Active = p.dayInterval < 0;
        lockView.Object.Active = p.dayInterval > 0;
        if (p.dayInterval > 0)
            lockView.Refresh(new AlbumLockView.Params(p.itemParams.index + 1, p.itemParams.addScore));
        else
            (p.dayInterval == 0 ? albumToday : album).Refresh(p.itemParams);
    }
}
