using Glimmerix.Server;

ServerSettings settings;
try
{
    settings = ServerSettings.FromEnvironment();
}
catch (SettingException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

await using var server = await GameServer.Start(settings);
Console.WriteLine($"listening on {server.Address.GetLeftPart(UriPartial.Authority)}");

// Whoever started the server holds its input open: when that ends, so does the server.
_ = Task.Run(() =>
{
    while (Console.In.Read() >= 0) { }
    server.Stop();
});
await server.Stopped;
return 0;
