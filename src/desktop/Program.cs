using Glimmerix.App;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.Native;

try
{
    return args switch
    {
        [] => Play(),
        ["gallery", .. var names] => ShowGallery(names.FirstOrDefault()),
        ["pictures", .. var names] => PictureRun.Take(names),
        _ => throw new ArgumentException($"The game knows no \"{args[0]}\": start it with nothing, gallery [NAME] or pictures [NAME ...]"),
    };
}
catch (Exception e) when (e is NoWindowException or InvalidOperationException or ArgumentException or IOException)
{
    // What a person can mend, in one line.
    Console.Error.WriteLine(e.Message);
    return 1;
}

static int Play()
{
    using LocalServer? server = LocalServer.StartUnlessSet();
    using var host = new GameHost("Glimmerix");
    server?.Connect();
    MiniAudio.UsesDevice = true;
    Startup.Begin();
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
