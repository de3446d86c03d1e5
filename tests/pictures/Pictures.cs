using Glimmerix.Desktop;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>
/// The pictures that <c>./test pictures</c> takes. Each begins in the lobby of the running game and goes to its screen as a player does:
/// <code>[ModuleInitializer] internal static void Register() => Pictures.Add("store-packs", game => game.Touch("Store"));</code>
/// </summary>
static class Pictures
{
    static readonly Dictionary<Sitting, Action<PictureRun>> all = [];

    static Pictures()
    {
        foreach (string name in GalleryScene.Names)
            AddStaged($"gallery-{name.ToLowerInvariant()}", () => GalleryScene.Open(name));
    }

    public static IReadOnlyDictionary<Sitting, Action<PictureRun>> All => all;

    /// <summary>Adds a picture of the seasoned player's game, in every language.</summary>
    /// <param name="arrange">Changes the account on the server before the game signs in.</param>
    /// <param name="atRest">If false, the picture is taken the moment that the road ends.</param>
    public static void Add(string name, Action<GameRun> road, Action<Server.Call>? arrange = null, bool atRest = true) =>
        Add(name, language => GameRun.Seasoned(arrange, language), road, atRest);

    /// <summary>The same from another beginning: <c>language => GameRun.NewPlayer(language: language)</c>.</summary>
    public static void Add(string name, Func<Language, GameRun> start, Action<GameRun> road, bool atRest = true)
    {
        foreach (Language language in Enum.GetValues<Language>())
            all.Add(new(name, language), run => run.Play(() => start(language), road, atRest));
    }

    /// <summary>Takes one more picture in the middle of a road, of the screen as it is: a long road is walked once for several.</summary>
    public static void OnTheWay(string name) => PictureRun.Current.TakeOnTheWay(name);

    /// <summary>Takes one more picture, once the screen has come to rest.</summary>
    public static void AtRest(GameRun game, string name)
    {
        game.Settle();
        OnTheWay(name);
    }

    /// <summary>
    /// Draws every frame for a part of the road, in which the game takes pictures of itself. Otherwise only the shots are drawn.
    /// </summary>
    public static IDisposable Drawing() => PictureRun.Current.DrawEveryFrame();

    /// <summary>A warning in the log fails a picture, unless its road has named words of it here.</summary>
    public static void ExpectWarning(params string[] words) => PictureRun.Current.Expected.AddRange(words);

    /// <summary>Adds a picture of what the action puts into an empty world.</summary>
    public static void AddStaged(string name, Action stage, Language language = Language.enUS) =>
        all.Add(new(name, language), run => run.Stage(stage));
}
