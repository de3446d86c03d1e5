/*
 * Paints the pictures of the popup shown when a play is lost and builds the popup from them.
 * Drawings names each picture, and Build looks them up by those names, so the atlas it gets must
 * hold them, as well as the "plain" spot that Popup uses. Build also stores the popup, its two
 * button rows and the tintable box in the view, which can switch them later.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Play;

/// <summary>The popup that appears when no life is left.</summary>
static class GameOverTemplate
{
    const float Width = 580, BodyHeight = 284, ButtonWidth = 236, ButtonRow = -112;

    public static AtlasDrawing[] Drawings()
    {
        // The box is painted grey and white so that a tint colours it: the face takes the tint,
        // the lip a darker shade.
        string songs = Say(RESULT_BTN_SELECTMUSIC), ticket = Shapes.TicketPath((int)Bite.Medium, ButtonWidth, ButtonHeight);
        return
        [
            new("alarm", """<rect width="128" height="72" fill="url(#play-alarm)"/>""", 128, 72) { Inset = 2 },
            Frame("frame", Width, BodyHeight, Say(GAME_OVER_TITLE),
                Invariant($"""<use href="#play-heartbreak" transform="translate({Width / 2} 72)"/>""")
                + Line(Say(GAME_OVER_TEXT), Width / 2, 152, 17, Palette.Ink, 500, room: Width - 56)),
            Ticket("BtnSelectMusic", ButtonLook.Quiet, songs),
            Ticket("BtnRetry", ButtonLook.Primary, Say(GAME_OVER_RETRY), icon: "c-phones-24"),
            new("box", $"""<path d="{ticket}" fill="#808080" transform="translate(0 5)"/><path d="{ticket}" fill="#FFFFFF"/>""",
                new Rect(0, -5, ButtonWidth, ButtonHeight + 10)),
            new("BtnLeave", Line(songs, ButtonWidth / 2, ButtonHeight / 2, 20, Palette.Paper, room: ButtonWidth - 40),
                ButtonWidth, ButtonHeight),
        ];
    }

    public static UIPanel Build(IngameView view, UIAtlas atlas)
    {
        // Buttons 236 wide at -126 and 126 leave a gap of 16 between them.
        SceneObject ordinary = KitPieces.Node("Ordinary", 0, ButtonRow,
            Button(atlas, "BtnSelectMusic", -126, 0, view.OnClickSelectMusic),
            Button(atlas, "BtnRetry", 126, 0, view.OnClickRetry).AsMain());
        SceneObject once = KitPieces.Node("Once", 0, ButtonRow,
            view.GameOverSelectMusicBox = KitPieces.Sprite(atlas, "box", depth: 2).Tinted(Palette.Blue),
            Button(atlas, "BtnLeave", 0, 0, view.OnClickSelectMusic).AsMain());
        // Only one row should be shown at a time. Each has its own main button, and PressMain does
        // nothing when it reaches two.
        view.GameOverButtons = [ordinary.Cached(), once.Cached().Hidden()];
        view.PopupGameOver = Popup("GameOver", atlas, KitPieces.Sprite(atlas, "frame"), ordinary, once);

        UISprite alarm = KitPieces.Sprite(atlas, "alarm", size: Vector2.One, depth: -5);
        // The alarm hangs beside the popup's contents, so it is hidden with the popup but does not
        // slide with them.
        UIPanel panel = KitPieces.Panel("GameOverPanel", PlayLayers.Popups, view.PopupGameOver.gameObject!.With(alarm));
        panel.Object.Add(new IngameBackground { background = [alarm.Transform], screentype = IngameBackground.ScreenType.GameOver });
        return panel;
    }
}
