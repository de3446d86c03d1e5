using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Ui;

namespace Glimmerix.Platforms;

/// <summary>
/// Draws the packaged videos. The title shows a crowd before a show, and three members. The lobby's video is the same without the members.
/// </summary>
static class TitleMovie
{
    const float Length = 8, Beat = 0.5f;

    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("video/title_24.webm", Title);
        Templates.Add("video/main_24.webm", Evening);
    }

    static SceneObject Title()
    {
        Image light = Pieces.Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.55f)).Sized(840, 840).InFrame(850, 330);
        Image disc = Scenery.SplitDisc(262, Color.Parse("FF6F69"), Color.Parse("FFD36B")).InFrame(852, 330);
        SceneObject poster = Pieces.Box("Poster", light, disc,
            Member("Taewyn", "p-taewyn", 698, 398), Member("Mirabi", "p-mirabi", 1008, 398), Member("Sorae", "p-sorae", 852, 404));

        // The members are fixed to the lower edge, so that they stand behind the crowd even in a high window.
        poster.Rect!.Place(new Vector2(0.5f, 0), Vector2.Zero, Canvas.DesignSize);
        return Play(
            Pieces.Box("Movie", Scenery.DuskSky(), poster, Scenery.Wordmark().InFrame(317, 230), Scenery.Crowd(Beat)),
            Sky()
                .Scale("Poster/Light", (0, 1, Easing.InOut), (4, 1.08f, Easing.InOut), (Length, 1))
                .Scale("Poster/Disc", [.. Beats()])
                .Breathe("Poster/Taewyn", 398, 3).Breathe("Poster/Mirabi", 398, 1.4f).Breathe("Poster/Sorae", 404, 0)
                .Blink("Poster/Taewyn", 2.1f).Blink("Poster/Mirabi", 5.6f).Blink("Poster/Sorae", 3.4f).Blink("Poster/Sorae", 7.2f));
    }

    static SceneObject Evening() => Play(Pieces.Box("Movie", Scenery.DuskSky(), Scenery.Crowd(Beat)), Sky());

    static SceneObject Play(SceneObject movie, Clip clip)
    {
        ClipPlayer player = movie.Filling().Add<ClipPlayer>();
        (player.Clip, player.PlaysAutomatically) = (clip, true);
        return movie;
    }

    static Clip Sky() => new Clip("Movie", Length, ClipWrap.Loop)
        .Fade("DuskSky/Stars", (0, 1, Easing.InOut), (2.6f, 0.65f, Easing.InOut), (5, 1, Easing.InOut),
            (6.5f, 0.75f, Easing.InOut), (Length, 1))
        .Fade("DuskSky/Beams", (0, 1, Easing.InOut), (3, 0.7f, Easing.InOut), (Length, 1));

    static SceneObject Member(string name, string drawing, float x, float y)
    {
        string frame = $"""<use href="#{drawing}" width="348" height="464"/>""";
        string blink = $"""<use href="#{drawing}-blink" width="348" height="464"/>""";

        // Only the face is replaced when a member blinks.
        var face = new Rect(58, 60, 232, 250);
        SceneObject closed = Pieces.Picture("Blink", VectorArt.Paint(blink, face)).Object;
        closed.Rect!.Place(new Vector2(0, 1), new Vector2(face.X, -face.Y), face.Size);
        closed.Active = false;
        return Pieces.Picture(name, VectorArt.Paint(frame, 348, 464)).Object.With(closed).InFrame(x, y);
    }

    static IEnumerable<CurveKey<float>> Beats()
    {
        for (float time = 0; time < Length; time += 4 * Beat)
        {
            yield return (time, 1.015f, Easing.Out);
            yield return (time + 3 * Beat, 1, Easing.In);
        }

        yield return (Length, 1.015f);
    }

    static Clip Breathe(this Clip clip, string member, float y, float start)
    {
        float rest = 320 - y;
        return clip.Write<RectTransform, float>(
            member, (place, part) => place.AnchoredPosition = place.AnchoredPosition with
            {
                Y = rest + 3 * MathF.Sin((part + start / Length) * 2 * MathF.Tau),
            },
            (0, 0), (Length, 1));
    }

    static Clip Blink(this Clip clip, string member, float time) =>
        clip.Show(member + "/Blink", (0, false), (time, true), (time + 0.12f, false));
}
