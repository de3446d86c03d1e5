using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Play;

/// <summary>Sounds and charts that are packed with the game.</summary>
static class PlaySounds
{
    /// <summary>By <see cref="IngameView.INGAME_SFX"/>.</summary>
    public static readonly string[] Effects =
    [
        SOUND_RAVE1, SOUND_RAVE2, SOUND_RAVE3, SOUND_RAVE4, SOUND_RAVEFAIL,
        SOUND_PAUSE, SOUND_RESUMEBEEP, SOUND_SELECT, SOUND_CANCEL, SOUND_GAMEOVER,
    ];

    /// <summary>Opens an effect and decodes all of it. Any thread may call this.</summary>
    public static MiniAudioCS? OpenEffect(string name) => MiniAudioCS.OpenOneshot(
        MakeFileUrl.Rebuild((IsAndroidOBBPath() ? PATH_BUILTIN_OBBPATH_SOUNDFX : PATH_BUILTIN_SOUNDFX) + name, isRootSlash: true),
        streaming: false);

    public static FastArray<MiniAudioCS?> OpenEffects() => new(Effects.Length, Array.ConvertAll(Effects, OpenEffect));

    /// <summary>The folder in the package. If the game has an expansion file, its files were copied to another folder.</summary>
    public static string Packaged(string folder, string copiedFolder) =>
        IsAndroidOBBPath() ? $"{OrvelPath.DocumentPath}/{copiedFolder}/" : $"{AssetControl.PATH_FOLDER_BUILTIN}{folder}/";
}
