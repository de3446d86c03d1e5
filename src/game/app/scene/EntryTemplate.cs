using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The two logos, each of which comes, stays and goes.</summary>
static class EntryTemplate
{
    static readonly Clip showMaker = Show("Maker", 2.2f), showPartner = Show("Partner", 1.8f);

    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Entry], Build);

    static SceneObject Build()
    {
        SceneObject maker = Logo("Maker", showMaker, "QUORVANTIX", """
            <circle cx="64" cy="64" r="60" fill="#FF6F69"/><path d="M64 4a60 60 0 0 1 0 120" fill="#FFD36B"/>
            <circle cx="64" cy="64" r="26" fill="#0C1034"/>
            <path d="M82 82L114 114" stroke="#FFF8EE" stroke-width="14" stroke-linecap="round"/>
            <path d="M17 46a50 50 0 0 1 22-25M48 16L51 15"
                fill="none" stroke="#FFFFFF" stroke-width="5" stroke-linecap="round" opacity=".75"/>
            """);
        SceneObject partner = Logo("Partner", showPartner, "ORVEL", """
            <g fill="none" stroke-width="14" stroke-linecap="round">
              <path d="M16 52V76" stroke="#4FA9E8"/><path d="M40 30V98" stroke="#7FF0DC"/><path d="M64 12V116" stroke="#FFC53D"/>
              <path d="M88 30V98" stroke="#FF8F8A"/><path d="M112 52V76" stroke="#FF5B61"/>
            </g>
            """);
        Image night = Pieces.Picture("Background", null, Palette.Night).Filling(-2000, -2000, -2000, -2000);
        SceneObject sheet = Pieces.Box("Canvas", night, maker, partner), scene = new("EntryScene");
        sheet.Transform.SetParent(scene.Transform);
        return scene.Add(new EntryView
        {
            canvases = [sheet.Add<Canvas>()], background = night, quorva = new UICache(maker), partner = new UICache(partner),
        }).Object;
    }

    static SceneObject Logo(string name, Clip clip, string text, string markup)
    {
        Label word = Text.Header(text, Palette.Paper).Named("Word").Sized(600, 60).MiddleAt(0.5f, 0.5f, 0, -84);
        word.Style = word.Style with { Font = FontRole.Latin, Size = 34, Weight = 900 };
        SceneObject logo = Pieces.Box(name, Pieces.Picture("Mark", VectorArt.Paint(markup, 128, 128)).MiddleAt(0.5f, 0.5f, 0, 24), word)
            .Filling();
        logo.Add<CanvasGroup>();
        logo.Add<ClipPlayer>().Add(clip);
        return logo;
    }

    static Clip Show(string name, float length) => new Clip(name, length)
        .FadeAll("", (0, 0, Easing.Out), (0.3f, 1), (length - 0.3f, 1, Easing.In), (length, 0))
        .Scale("Mark", (0, 0.8f, Easing.Overshoot), (0.5f, 1))
        .Move("Word", (0, new Vector2(0, -100), Easing.Out), (0.5f, new Vector2(0, -84)));
}
