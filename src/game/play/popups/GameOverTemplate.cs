using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;

namespace Glimmerix.Play;

/// <summary>Life has run out.</summary>
static class GameOverTemplate
{
    const float Width = 580, BodyHeight = 284, ButtonWidth = 236, ButtonRow = -112;

    public static AtlasDrawing[] Drawings()
    {
        string songs = Say("Songs", "곡 선택"), ticket = Shapes.TicketPath((int)Bite.Medium, ButtonWidth, ButtonHeight);
        return
        [
            new("alarm", """<rect width="128" height="72" fill="url(#play-alarm)"/>""", 128, 72) { Inset = 2 },
            Frame("frame", Width, BodyHeight, Say("Game over", "게임 오버"),
                Invariant($"""<use href="#play-heartbreak" transform="translate({Width / 2} 72)"/>""")
                + Line(Say("The lights went out, but the crowd is still here.", "조명은 꺼졌지만 관객은 아직 기다리고 있어요."),
                    Width / 2, 152, 17, Palette.Ink, 500)),
            Ticket("BtnSelectMusic", ButtonLook.Quiet, songs),
            Ticket("BtnRetry", ButtonLook.Primary, Say("Try again", "다시 하기"), icon: "c-phones-24"),
            new("box", $"""<path d="{ticket}" fill="#808080" transform="translate(0 5)"/><path d="{ticket}" fill="#FFFFFF"/>""",
                new Rect(0, -5, ButtonWidth, ButtonHeight + 10)),
            new("BtnLeave", Line(songs, ButtonWidth / 2, ButtonHeight / 2, 20, Palette.Paper), ButtonWidth, ButtonHeight),
        ];
    }

    public static UIPanel Build(IngameView view, UIAtlas atlas)
    {
        SceneObject ordinary = KitPieces.Node("Ordinary", 0, ButtonRow,
            Button(atlas, "BtnSelectMusic", -126, 0, view.OnClickSelectMusic), Button(atlas, "BtnRetry", 126, 0, view.OnClickRetry));
        SceneObject once = KitPieces.Node("Once", 0, ButtonRow,
            view.GameOverSelectMusicBox = KitPieces.Sprite(atlas, "box", depth: 2).Tinted(Palette.Blue),
            Button(atlas, "BtnLeave", 0, 0, view.OnClickSelectMusic));
        view.GameOverButtons = [ordinary.Cached(), once.Cached().Hidden()];
        view.PopupGameOver = Popup("GameOver", atlas, KitPieces.Sprite(atlas, "frame"), ordinary, once);

        UISprite alarm = KitPieces.Sprite(atlas, "alarm", size: Vector2.One, depth: -5);
        UIPanel panel = KitPieces.Panel("GameOverPanel", PlayLayers.Popups, view.PopupGameOver.gameObject!.With(alarm));
        panel.Object.Add(new IngameBackground { background = [alarm.Transform], screentype = IngameBackground.ScreenType.GameOver });
        return panel;
    }
}
