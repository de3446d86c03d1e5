using Glimmerix.App;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Net;

try
{
    return args switch
    {
        [] => Play(),
        ["seasoned"] => SeasonedStart.InThrowAwayHome(() => Play(SeasonedStart.SignIn)),
        ["times"] => Play(StartTimes.Follow),
        ["gallery", .. var names] => ShowGallery(names.FirstOrDefault()),
        _ => throw new ArgumentException($"The game knows no \"{args[0]}\": start it with nothing, seasoned, gallery [NAME] or times"),
    };
}
catch (Exception e) when (e is NoWindowException or InvalidOperationException or ArgumentException or IOException)
{
    // What a person can mend, in one line.
    Console.Error.WriteLine(e.Message);
    return 1;
}

static int Play(Action? begin = null)
{
    using LocalServer? server = LocalServer.StartUnlessSet();
    using var host = new GameHost("Glimmerix");
    ServiceSettings.Ready = server?.Connected ?? Task.CompletedTask;
    MiniAudio.UsesDevice = true;
    Startup.Begin();
    begin?.Invoke();
    host.Run();
    return 0;
}

static int ShowGallery(string? name)
{
    using var host = new GameHost("Glimmerix gallery");
    GalleryBrowser.Open(name);
    host.Run();
    return 0;
}
