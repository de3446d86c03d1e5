using System.Globalization;
using Glimmerix.Server;

// Stored days, tables and drawings are written alike on every machine, whatever its calendar and its decimal sign.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

GameServer server;
string players = "";
try
{
    var settings = ServerSettings.FromEnvironment();
    players = settings.DataFolder;
    server = await GameServer.Start(settings);
}
catch (Exception problem) when (problem is SettingException or ContentException or IOException || Disk.Refuses(problem))
{
    Console.Error.WriteLine($"The game server cannot start. {problem.Message}");
    Exception reason = problem is SettingException { InnerException: { } cause } ? cause : problem;
    // The game asks the player to put a copy of this folder into its place.
    if (Disk.IsDamage(reason))
        Console.WriteLine(players);
    return Disk.ExitCode(reason);
}

await using (server)
{
    Console.WriteLine($"listening on {server.Address.GetLeftPart(UriPartial.Authority)}");

    // The program that started the server holds its standard input open. When that closes, the server stops.
    _ = Task.Run(() =>
    {
        while (Console.In.Read() >= 0)
        {
        }
        server.Stop();
    });
    _ = TellWhatIsDrawn(server.Media);
    await server.Stopped;
}
return 0;

// Reports how much is drawn. On its first start the game has to wait for the last picture, and shows this progress.
static async Task TellWhatIsDrawn(Media media)
{
    double told = -1;
    while (told < 1)
    {
        if (media.Drawn != told)
            Console.WriteLine($"drawn {told = media.Drawn}");
        await Task.Delay(200);
    }
}
