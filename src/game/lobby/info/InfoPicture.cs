using System.Numerics;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>
/// Draws a player's info card off screen, as an upright picture with the game's name at the top. Below the card are the statistics, or the
/// favourite card in a spotlight.
/// </summary>
sealed class InfoPicture
{
    const float Rim = 20, Head = 84, Width = InfoBasicView.Width + 2 * Rim, LowerHeight = InfoBasicView.Height;
    const int PixelsPerUnit = 2;

    /// <summary>A layer that no other objects are on.</summary>
    const int Layer = 28;

    readonly SceneObject studio = new("InfoPicture");
    readonly Texture film;
    readonly Camera camera;
    readonly Canvas sheet;
    readonly SceneObject statistics, poster;

    public InfoPicture(InfoBasicView.Params? card, InfoStatisticsView.Params? figures, InventoryControl.CardItem? favorite)
    {
        var basic = InfoBasicView.Make();
        var counts = InfoStatisticsView.Make(InfoBasicView.Width);

        // Buttons and hints are for the card's owner.
        basic.Refresh(card?.ForOthers());
        counts.Refresh(figures);
        counts.BtnCardbook.Object.Active = false;
        if (card is not { mainThemeCardList.Count: > 0 })
            basic.LeaveOutTheme();

        float height = Head + basic.Object.Rect!.Size.Y + LowerHeight + 3 * Rim;
        film = new Texture((int)Width * PixelsPerUnit, (int)height * PixelsPerUnit, "Info card");

        // If it were enabled, it would draw in every frame while the popup opens.
        camera = new SceneObject("Camera", studio.Transform).Add(new Camera
        {
            Enabled = false, TargetTexture = film, CullingMask = 1 << Layer, Clear = CameraClear.Color, ClearColor = Palette.Paper,
        });
        statistics = counts.At(0.5f, 0, 0, Rim).Object;
        poster = Spotlight.Stage(InfoBasicView.Width, LowerHeight, Spotlight.Light(260), Star(favorite)).At(0.5f, 0, 0, Rim);
        SceneObject head = Pieces.Picture("Head", null, Palette.Surface).Sized(Width, Head).At(0.5f, 1).Object
            .With(Scenery.Wordmark(0.36f));
        sheet = SceneObject.WithRect("Sheet", studio.Transform).Add(new Canvas { Resolution = new Vector2(Width, height) });
        sheet.Object.With(head, basic.At(0.5f, 1, 0, -Head - Rim), statistics, poster).Layer = Layer;
    }

    static SceneObject Star(InventoryControl.CardItem? favorite)
    {
        if (favorite is null)
            return Scenery.SplitDisc(120, Palette.Coral, Palette.Marigold).Object.With(Pieces.Icon("star", Palette.Paper, 120));

        CardLargeView card = CardPieces.Large(1.1f);
        card.Refresh(ViewControl.GetLargeCardViewData(favorite, artistData: null));
        return card.Object;
    }

    /// <summary>Takes one picture with the statistics, and one with the favourite card instead. Null if nothing can be drawn.</summary>
    public (Texture Whole, Texture Basic)? Take()
    {
        camera.Enabled = true;
        sheet.Camera = camera;
        poster.Active = false;
        if (camera.Capture() is not { } whole)
            return null;

        (statistics.Active, poster.Active) = (false, true);
        return camera.Capture() is { } basic ? (whole, basic) : null;
    }

    public void Destroy()
    {
        studio.Destroy();
        film.Unload();
    }
}
