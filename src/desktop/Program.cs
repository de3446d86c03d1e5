using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;
using Glimmerix.App;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Play;
using Glimmerix.Storage;

// Many people set this for all .NET programs. The game would then not know the system's language, nor its server compare names.
Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);

// If one of these is empty, it counts as unset, but not for .NET, which would then not know the language either.
foreach (string name in (string[])["LC_ALL", "LC_MESSAGES"])
{
    if (!OperatingSystem.IsWindows() && Environment.GetEnvironmentVariable(name) is "")
        _ = unsetenv(name);
}

NativeHeap.Arrange();

// Numbers and dates are written in the same way on every machine. Only the language follows the system.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
LogFile.Begin();

try
{
    return args switch
    {
        [] => Play(),
        ["seasoned"] => SeasonedStart.InThrowAwayHome(() => Play(SeasonedStart.SignIn)),
        ["join", var address] when Uri.TryCreate(address, UriKind.Absolute, out Uri? server) => Join(server),
        [var link] when link.Contains("://") => Play(link: link),
        ["notification", var number] when int.TryParse(number, out int id) => PlayFromNotification(id),
        ["narrate"] => Play(Narration.Follow),
        ["times"] => Play(StartTimes.Follow),
        ["chart", "4" or "7" or "13"] => PlayChart(tool: null, args[1]),
        ["chart", var file] => PlayChart(new IngameView.ToolChart(file, 0)),
        ["chart", var file, var from] when int.TryParse(from, out int tick) => PlayChart(new IngameView.ToolChart(file, tick)),
        ["gallery", .. var names] => ShowGallery(names.FirstOrDefault()),
        _ => throw new UsageException(
            $"The game knows no \"{string.Join(' ', args)}\": start it with nothing, a link, seasoned, join ADDRESS, chart 4|7|13, "
            + "chart FILE [TICK], gallery [NAME], narrate or times"),
    };
}
catch (UsageException e)
{
    // Somebody who passes arguments has a console to read this.
    Console.Error.WriteLine(e.Message);
    return 1;
}
catch (Exception e)
{
    return Failure.Tell(e);
}

static int Join(Uri server)
{
    ServiceSettings.LeadTo(server);
    if (server.IsLoopback)
        LocalServer.NeedsNoNetwork();
    return Play();
}

static int PlayFromNotification(int id)
{
    PushService.LaunchNotificationId = id;
    return Play();
}

static int Play(Action? begin = null, string link = "")
{
    using var game = OnlyGame.Claim(link);
    if (game == null)
    {
        Log.Info($"Glimmerix is open already. A second game needs a home of its own: set {AppPaths.HomeVariable} to a folder.");
        return 0;
    }

    // The runtime notes which methods a start compiles. At the next start it compiles them in advance, on another processor.
    ProfileOptimization.SetProfileRoot(AppPaths.Cache);
    ProfileOptimization.StartProfile("start.profile");
    using var server = LocalServer.StartUnlessSet();
    DeviceStorage.Open();
    VersionControl.BuildLanguage = LanguageConvert.ConvertLanguage(Device.Language);
    using var host = new GameHost("Glimmerix");
    MiniAudio.UsesDevice = true;
    Startup.Begin();
    EarlyCompiling.Begin();
    begin?.Invoke();
    DeepLinkControl.DataParse(link);
    game.Listen(later =>
    {
        host.ComeForward();
        DeepLinkControl.DataParse(later);
    });
    host.Run();
    return 0;
}

[DllImport("libc")]
static extern int unsetenv(string name);

static int PlayChart(IngameView.ToolChart? tool, string lanes = "13")
{
    if (tool != null && !File.Exists(tool.Path))
        throw new UsageException($"There is no chart {tool.Path}");

    IngameView.Tool = tool;
    IngameView.TestKey = (IngameView.DIFFICULT_MODE)Array.IndexOf(["4", "7", "13"], lanes);
    Startup.StartSceneType = SceneControl.SCENE_TYPE.Ingame;
    return Play();
}

static int ShowGallery(string? name)
{
    using var host = new GameHost("Glimmerix gallery");
    GalleryBrowser.Open(name);
    host.Run();
    return 0;
}
