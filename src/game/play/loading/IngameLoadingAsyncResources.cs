/*
 * Builds the object that carries a play's seven texture atlases through loading and into the play.
 * A factory registered at module start calls Build, switches the atlases off and makes the object
 * outlast the scene. Paint then prepares all of them in parallel and switches each one on when it
 * is ready, and Upload hands the textures over. IngameLoadingDatas holds the finished object and
 * destroys it when it is cleared.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The seven atlases of a play. They are painted while it loads, and outlast the change of scenes.</summary>
public sealed class IngameLoadingAsyncResources : Component
{
    public required UIAtlas LightAtlas { get; init; }
    public required UIAtlas StageAtlas { get; init; }
    public required UIAtlas NoteAtlas { get; init; }
    public required UIAtlas HudAtlas { get; init; }
    public required CardAtlas Cards { get; init; }
    public required UIAtlas LabelAtlas { get; init; }
    public required UIAtlas PopupAtlas { get; init; }

    /// <summary>
    /// Makes a new array on each access, always in the same order.
    /// </summary>
    UIAtlas[] All => [LightAtlas, StageAtlas, NoteAtlas, HudAtlas, Cards.Atlas, LabelAtlas, PopupAtlas];

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + nameof(IngameLoadingAsyncResources), static () =>
    {
        IngameLoadingAsyncResources made = Build();
        foreach (UIAtlas atlas in made.All)
            atlas.Object.Active = false;
        made.Object.Persist();
        return made;
    });

    /// <summary>
    /// Reads the song and difficulty from static state, so the scene has to set
    /// currentSelectedMusicData before this runs. Without a song, the labels take their difficulty
    /// from TestKey.
    /// </summary>
    internal static IngameLoadingAsyncResources Build()
    {
        Music.MusicControl.Data? song = IngameView.currentSelectedMusicData;
        Net.Difficult difficulty = song is null ? (Net.Difficult)IngameView.TestKey : GameControl.SelectedDifficult;
        IngameLoadingAsyncResources made = new SceneObject(nameof(IngameLoadingAsyncResources)).Add(new IngameLoadingAsyncResources
        {
            LightAtlas = PaintedAtlas.Make("Lights", StageArt.Lights()),
            StageAtlas = PaintedAtlas.Make("Stage", StageArt.Drawings()),
            NoteAtlas = PaintedAtlas.Make("Notes", NoteArt.Drawings()),
            HudAtlas = PaintedAtlas.Make("Hud", HudArt.Drawings()),
            Cards = CardAtlas.Make(),
            LabelAtlas = PaintedAtlas.Make("Labels", HudArt.Labels(song, difficulty)),
            PopupAtlas = PaintedAtlas.Make("Popups", [KitPopups.Plain, .. ThemeBonusTemplate.Drawings(), .. GameOverTemplate.Drawings()]),
        });
        made.LightAtlas.material!.Shader = Shader.Find("Unlit/Additive Colored")!;
        // With the atlases as children, the one object stands for the whole set when it is kept or
        // destroyed.
        foreach (UIAtlas atlas in made.All)
            atlas.Transform.SetParent(made.Transform);
        return made;
    }

    /// <summary>Sends the finished atlases to the graphics card, so that the play's first frame doesn't have to.</summary>
    public void Upload()
    {
        // Takes for granted that each atlas already has its texture.
        foreach (UIAtlas atlas in All)
            EarlyUpload.Of(atlas.texture!);
    }

    /// <summary>Paints the atlases on several workers at once. Yields the progress once a frame.</summary>
    public IEnumerable<float> Paint()
    {
        UIAtlas[] all = All;
        Task[] painting = [.. all.Select(static atlas => atlas.Get<PaintedAtlas>()!.Prepare())];
        for (int i = 0; i < all.Length; i++)
        {
            // Yields at least once per atlas, even if its task is already complete, so seven
            // atlases take at least seven steps. The value counts the atlases before this one:
            // while the fourth is awaited, it is 3/7, or about 0.43. It ends at 6/7, never at 1.
            do
                yield return (float)i / all.Length;
            while (!painting[i].IsCompleted);

            all[i].Object.Active = true;
        }
    }
}
