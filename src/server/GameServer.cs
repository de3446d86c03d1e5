using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Logging.Console;
using static SQLitePCL.raw;

namespace Glimmerix.Server;

/// <summary>The running server. It serves every address that the game uses, and only this machine can reach it.</summary>
sealed class GameServer : IAsyncDisposable
{
    const int LargestCall = 1 << 20;

    readonly WebApplication app;

    GameServer(WebApplication app) => this.app = app;

    public required Uri Address { get; init; }
    public required Database Database { get; init; }
    public required CallDesk Desk { get; init; }
    public required Misbehaviour Misbehaviour { get; init; }
    public required BattleHall Battles { get; init; }
    public required Media Media { get; init; }

    public Task Stopped => app.WaitForShutdownAsync();

    public void Stop() => app.Lifetime.StopApplication();

    public static async Task<GameServer> Start(ServerSettings settings)
    {
        Socket socket = Listen(settings);
        var address = new Uri($"http://127.0.0.1:{((IPEndPoint)socket.LocalEndPoint!).Port}/");
        WebApplication app = Build(socket, settings.Log);

        string content = Path.Combine(AppContext.BaseDirectory, "content");
        var tables = Tables.Read(content);
        var drawings = new Drawings(Path.Combine(content, "pictures"));
        var proof = new Proofreader(content, tables, drawings);
        proof.ReadCells();
        var media = new Media(address);
        foreach (string folder in (string[])["songs", "battle", "live", "guide", "voices", "web"])
            media.AddFolder(folder, Path.Combine(content, folder));
        CancellationToken stop = app.Lifetime.ApplicationStopping;
        Archive archive = new(settings.PictureFolder, stop);
        Painter painter = new(app.Logger);
        var gallery = new Gallery(archive, painter);
        foreach (Picture picture in Pictures.All(drawings, tables, content))
            media.Add($"{picture.Name}.png", gallery.Hang(picture));
        foreach ((string name, MediaFile file) in new Sceneries(drawings, tables).Files(gallery))
            media.Add(name, file);
        var cinema = new Cinema(archive, painter, app.Logger, stop);
        foreach (Film film in Films.All(drawings, tables, content))
            media.Add($"{film.Name}.mp4", cinema.Show(film));
        proof.ReadFiles(media);
        var clock = new ServerClock(settings.Clock, settings.ClockShift);
        if (Period.Day(clock.GetUtcNow()).Number < 0)
            throw new SettingException($"This machine's clock is in the year {clock.GetUtcNow().Year}: please set its date.");

        var editions = new Editions(tables, new Press(media, address, new FileCipher(settings.FileKey)), clock);
        var database = new Database(settings.DataFolder, app.Logger,
            (players, copy) => Repair.Tell(new Call("Repair", [], players, editions, clock.GetUtcNow()), copy));
        var misbehaviour = new Misbehaviour();
        var desk = new CallDesk(
            database, editions, new BodyCipher(settings.BodyKey), clock, app.Services.GetRequiredService<ILogger<CallDesk>>());
        try
        {
            desk.Do(0, Players.ForgetNameless);
            desk.Do(0, Rivals.Settle);
        }
        catch (SqliteException problem) when (problem.SqliteErrorCode is not (SQLITE_ERROR or SQLITE_CONSTRAINT))
        {
            // Opening it may have written nothing. The two codes stand for a fault in the server's own SQL.
            throw database.Unusable(problem);
        }

        app.Use(LetGo);
        app.UseStaticFiles(new StaticFileOptions
        {
            RequestPath = "/fonts", FileProvider = new PhysicalFileProvider(Path.Combine(content, "fonts")),
        });
        app.Use((context, next) => TellOfTheDisk(context, next, settings.DataFolder, app.Logger));
        app.MapPost("/api", context => Answer(context, desk, misbehaviour));
        Manifest.Map(app, address, misbehaviour);
        LoginQueue.Map(app, misbehaviour);
        Failures.Map(app, database);
        Adverts.Map(app, desk, media);
        var mailbox = new Mailbox();
        AccountService.Map(app, desk, misbehaviour, mailbox, settings.AccountCredential);
        SignInProvider.Map(app, desk, misbehaviour);
        Site.Map(app, desk, new PageBridge(settings.BodyKey), media, mailbox, Path.Combine(content, "pages"));
        PushDevices.Map(app, database);
        Pages.Map(app, Path.Combine(content, "pages"));
        Downloads.Map(app, editions, media, desk, misbehaviour);
        var battles = new BattleHall(database, desk, clock, app.Logger);
        battles.Map(app, misbehaviour);
        if (settings.Control)
            MapControl(app, misbehaviour, desk, clock);

        await app.StartAsync();
        _ = Prepare(archive, media, app.Logger, stop);
        return new GameServer(app)
        {
            Address = address, Database = database, Desk = desk, Misbehaviour = misbehaviour, Battles = battles, Media = media,
        };
    }

    static async Task Prepare(Archive archive, Media media, ILogger log, CancellationToken stop)
    {
        try
        {
            archive.ClearAway();
            await media.Prepare();
            while (true)
            {
                await Task.Delay(TimeSpan.FromDays(1), stop);
                archive.ClearAway();
            }
        }
        catch (OperationCanceledException)
        {
            // The server is stopping. Its next run draws the remaining pictures.
        }
        catch (Exception problem)
        {
            log.LogError(problem, "The pictures cannot be drawn");
        }
    }

    static Socket Listen(ServerSettings settings)
    {
        if (settings.Port == 0)
            return ListenAnywhere(settings.DataFolder);
        try
        {
            return Listen(settings.Port);
        }
        catch (SocketException problem)
        {
            throw new SettingException(
                $"Port {settings.Port} cannot be used: {problem.Message}. Set GLIMMERIX_SERVER_PORT to another, or to 0.");
        }
    }

    /// <summary>Takes the port of the last run if it is free: tables that clients have stored contain addresses with it.</summary>
    static Socket ListenAnywhere(string folder)
    {
        string note = Path.Combine(Directory.CreateDirectory(folder).FullName, "port");
        _ = ushort.TryParse(File.Exists(note) ? File.ReadAllText(note) : "", out ushort last);
        Socket socket;
        try
        {
            socket = Listen(last);
        }
        catch (SocketException)
        {
            socket = Listen(0);
        }
        File.WriteAllText(note, $"{((IPEndPoint)socket.LocalEndPoint!).Port}");
        return socket;
    }

    static Socket Listen(int port)
    {
        Socket socket = SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, port));
        try
        {
            // Two servers that start together can both bind a port; only one of them can listen on it.
            socket.Listen();
            return socket;
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
    }

    static WebApplication Build(Socket socket, ILoggerProvider? log)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions
        {
            ContentRootPath = AppContext.BaseDirectory,
            // Nobody edits settings while it runs. Where other programs watch too many files, Linux would refuse, and the server not start.
            Args = ["--hostBuilder:reloadConfigOnChange=false"],
        });
        // The environment can hold settings that are meant for other programs, such as AllowedHosts.
        builder.Configuration.Sources.Clear();
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        builder.Logging.AddSimpleConsole(static options => options.SingleLine = true);
        builder.Services.Configure<ConsoleLoggerOptions>(static options =>
        {
            // The log goes to standard error: the program that started the server reads its address from standard output.
            options.LogToStandardErrorThreshold = LogLevel.Trace;
            // If nobody reads the log, lines are dropped, so that logging never blocks a call.
            options.QueueFullMode = ConsoleLoggerQueueFullMode.DropWrite;
        });
        if (log is not null)
            builder.Logging.ClearProviders().AddProvider(log);
        builder.WebHost.ConfigureKestrel(options =>
        {
            options.Listen(socket.LocalEndPoint!);
            options.Limits.MaxRequestBodySize = LargestCall;
        });
        builder.WebHost.UseSockets(options => options.CreateBoundListenSocket = _ => socket);
        return builder.Build();
    }

    /// <summary>
    /// Whoever waits for a picture when the server ends gets none. Whoever breaks off a call waits for no answer. A malformed call is told
    /// so. None of them belongs in the log.
    /// </summary>
    static async Task LetGo(HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (Exception end) when (end is OperationCanceledException or ConnectionResetException)
        {
            context.Abort();
        }
        // The second kind is a chunk whose size is too large for a number.
        catch (IOException problem) when (problem is BadHttpRequestException or { InnerException: OverflowException }
            && !context.RequestAborted.IsCancellationRequested)
        {
            context.Response.StatusCode = (problem as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
        }
    }

    /// <summary>
    /// Tells the game what keeps the server from its files, and logs it: the player can make room on this machine, close the program that
    /// uses the players' database, or put back a copy of it.
    /// </summary>
    static async Task TellOfTheDisk(HttpContext context, RequestDelegate next, string players, ILogger log)
    {
        try
        {
            await next(context);
        }
        catch (Exception problem) when (Disk.Refuses(problem) && !context.Response.HasStarted)
        {
            Disk.Report(log, problem);
            context.Response.StatusCode = Disk.HttpStatus(problem);
            if (Disk.IsDamage(problem))
                await context.Response.WriteAsync(players);
        }
    }

    static async Task Answer(HttpContext context, CallDesk desk, Misbehaviour misbehaviour)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        if (desk.Read(context.Request.Headers, body.ToArray()) is not { } call)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        await misbehaviour.Serve(
            context, call.Name, static (code, result) => CallDesk.Reply((ResponseCode?)code ?? ResponseCode.Ok, result),
            () => desk.Answer(call, Asker.Of(context)));
    }

    static void MapControl(WebApplication app, Misbehaviour misbehaviour, CallDesk desk, ServerClock clock)
    {
        var json = new JsonSerializerOptions(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };
        app.MapPost("/control/mishap", async context => misbehaviour.Order((await context.Request.ReadFromJsonAsync<MishapOrder>(json))!));
        app.MapDelete("/control/mishap", () => misbehaviour.Clear());
        app.MapPost("/control/clock", (long milliseconds) => clock.Advance(TimeSpan.FromMilliseconds(milliseconds)));
        app.MapPost("/control/seasoned", () =>
        {
            (long player, string userId, string password) = desk.Do(0, Seasoned.Create);
            return new { player, userId, password };
        });
    }

    public async ValueTask DisposeAsync()
    {
        Stop();
        await app.DisposeAsync();
        Database.Dispose();
    }
}
