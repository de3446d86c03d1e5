using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>The parts that the popups for joining and signing up share.</summary>
static class AccountPieces
{
    /// <summary>The width that is left beside the poster.</summary>
    public const float SideWidth = 580;

    const float PosterWidth = 340, PosterHeight = 420;

    /// <summary>Puts a poster into a large frame, and the given pieces beside it, above the frame's buttons.</summary>
    /// <returns>The poster, which is an empty stage until it gets a picture.</returns>
    public static RawImage BesidePoster(PopupFrame frame, params ReadOnlySpan<SceneObject> pieces)
    {
        RawImage poster = SceneObject.WithRect("Picture").Filling().Add(new RawImage { Touchable = false, Enabled = false });
        SceneObject stage =
            Pieces.Shape("Poster", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(PosterWidth, PosterHeight).At(0, 0.5f).Object
            .With(Scenery.SplitDisc(110, Palette.Coral, Palette.Marigold), poster);
        SceneObject side = Pieces.Box("Side", pieces).Sized(SideWidth, PosterHeight).At(1, 0.5f, -8);
        frame.Insert(Pieces.Box("Sheet", stage, side).Sized(frame.InnerWidth, PosterHeight).High(PosterHeight));
        side.With(frame.Buttons.Sized(SideWidth, 64).At(0.5f, 0, 0, 4));
        return poster;
    }

    public static void ShowPoster(RawImage poster) =>
        ShowPicture(poster, ExtraResourceControl.FindPath(ExtraResourceCodes.QUORVA_ACCOUNT_JOIN_COMPLETE));

    public static void ShowPicture(RawImage image, WWWFile.DownloadPath? path)
    {
        if (path != null)
            URLsControl.SetCdnTexture(image, path, autoEnabled: true);
    }

    /// <summary>A row that is ticked with a touch.</summary>
    public static Toggle CheckRow(string name, float width, out Label caption)
    {
        Image ground = Pieces.Shape(name, Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, 56);
        Image tick = Pieces.Icon("i-check", Palette.Good).MiddleAt(0, 0.5f, 34);
        Image box = Pieces.Shape("Box", Shapes.Rounded, Color.White).Sized(32, 32).MiddleAt(0, 0.5f, 34);
        box.Object.With(Pieces.Shape("Rim", Shapes.RoundedRing, Palette.SandLip).Filling());
        caption = Text.Row().Named("Text").Filling(64, 4, 16, 4);
        ground.Touchable = true;
        return ground.Object.With(box, tick, caption).Add(new Toggle { TargetGraphic = ground, Mark = tick });
    }
}
