using Glimmerix.Accounts;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The button that makes a song or a group a favourite.</summary>
public sealed class FavoriteHeart : Button
{
    static readonly Clip on = new Clip("On", 0.3f).Scale("Marks", (0, 0.6f, Easing.Out), (0.15f, 1.3f, Easing.InOut), (0.3f, 1));
    static readonly Clip off = new Clip("Off", 0.16f).Scale("Marks", (0, 0.7f, Easing.Out), (0.16f, 1));

    public required Image full, empty;
    public required ClipPlayer animHeart;

    /// <summary>Called with the new state when the player changes it.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsFavorite
    {
        get => full.Object.Active;
        set => (full.Object.Active, empty.Object.Active) = (value, !value);
    }

    public static FavoriteHeart Make()
    {
        Image full = Pieces.Icon("Heart", Palette.Coral, 26).MiddleAt(0.5f, 0.5f);
        Image empty = Pieces.Icon("HeartOutline", Palette.PaperQuiet, 26);
        SceneObject heart = Pieces.Box("Favorite", Pieces.Box("Marks", full, empty.MiddleAt(0.5f, 0.5f)).Filling()).Sized(44, 44);
        heart.Add<TouchArea>();
        FavoriteHeart made = heart.Add(new FavoriteHeart
        {
            full = full, empty = empty, animHeart = heart.Add<ClipPlayer>().Add(on).Add(off), TargetGraphic = empty,
        });
        made.Clicked = made.OnFavorite;
        return made;
    }

    void OnFavorite()
    {
        bool isFavorite = IsFavorite = !IsFavorite;

        // In a list sorted by favourites, this row may already show another song.
        if (!LoginControl.IsFavoriteSort)
            animHeart.Play(isFavorite ? on.Name : off.Name);
        Changed?.Invoke(isFavorite);
    }
}
