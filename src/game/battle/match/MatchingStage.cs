/*
 * Draws the player on the left and the opponent's place on the right, for both the search popup
 * and the waiting line. Build lays all the pictures over each other on one stage, and Show then
 * switches between the waiting and the found picture without building anything anew. The player's
 * face stays empty of data until ShowPlayer is called.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static System.FormattableString;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>The picture in the search popup: the player, and across from them a place that pulses until an opponent is found.</summary>
public sealed class MatchingStage : Component
{
    /// <summary>
    /// Apart is measured from the middle to each side, so the two faces are 280 apart.
    /// </summary>
    const float Height = 168, Apart = 140, Face = 108;

    /// <summary>
    /// The ring grows from 0.66 to full size while it fades out, so the jump back to the start of
    /// the loop isn't seen.
    /// </summary>
    static readonly Clip rings = new Clip("Ring", 1.6f, ClipWrap.Loop)
        .Scale("", (0, 0.66f, Easing.Out), (1.6f, 1)).Fade("", (0, 0.7f), (1.6f, 0));

    static readonly Clip lands = new Clip("Land", 0.4f).Scale("", (0, 0.2f, Easing.Overshoot), (0.4f, 1));

    Profile player = null!;
    SceneObject ring = null!, waiting = null!, found = null!;

    /// <summary>The sign between two players.</summary>
    public static Image Versus(float size) => Drawing("Versus", "duel-versus", size);

    public static MatchingStage Build(float width)
    {
        var stage = new MatchingStage
        {
            player = Faces.Profile(Face, Palette.Paper).MiddleAt(0.5f, 0.5f, -Apart),
            ring = Picture("Ring", Shapes.Disc, Palette.Sky).Sized(Height - 8, Height - 8).MiddleAt(0.5f, 0.5f, Apart).Object,
            waiting = Box("Waiting",
                Picture("Way", VectorArt.Paint(
                    """<path d="M4 4H120" stroke="#B9C2F2" stroke-width="6" stroke-linecap="round" stroke-dasharray="0 16"/>""", 120, 8)),
                Stranger(Palette.SurfaceRaised, Palette.Blue)).Filling(),
            found = Box("Found",
                Picture("Glow", Shapes.Glow).Sized(Height, Height), Versus(96), Stranger(Color.Parse("FF6F69"), Palette.Error)).Filling(),
        };
        stage.ring.Plays(rings);
        // Looks the sign up by the name that Versus gives it; the two names must stay the same.
        stage.found.Transform.Find("Versus")!.Object.Plays(lands);
        return Spotlight.Stage(width, Height, Spotlight.Light(Face).MiddleAt(0.5f, 0.5f, -Apart),
            stage.ring, stage.waiting, stage.found, stage.player).Add(stage);

        static Image Stranger(Color ground, Color figure) => Drawing("Stranger", "duel-stranger", Face, ground, figure)
            .MiddleAt(0.5f, 0.5f, Apart);
    }

    public void ShowPlayer() => player.UpdateFace(ViewControl.ToProfilePath(UserControl.ProfileCode));

    /// <summary>
    /// Without a search and without an opponent, the waiting picture stays but its ring is off.
    /// </summary>
    public void Show(bool isFound, bool isSearching) => (ring.Active, waiting.Active, found.Active) = (isSearching, !isFound, isFound);

    /// <summary>
    /// The drawing's origin is moved to 50, 50 and then scaled, which puts it in the middle: at
    /// size 108 it lands on 54, 54. The invariant format matters because a culture with decimal
    /// commas would write 1.08 as "1,08", which SVG reads as two numbers.
    /// </summary>
    static Image Drawing(string name, string id, float size, Color? fill = null, Color? second = null) => Picture(name, VectorArt.Paint(
        Invariant($"""
            <use href="#{id}" fill="{VectorArt.Hex(fill)}" color="{VectorArt.Hex(second)}"
                transform="scale({size / 100}) translate(50 50)"/>
            """), size, size));
}
