namespace Glimmerix.Server;

/// <summary>What the server is started with.</summary>
sealed record ServerSettings
{
    /// <summary>0 takes the port of the last run, or any free one.</summary>
    public int Port { get; init; }

    /// <summary>Holds the database with all players.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where drawn pictures are kept; they can be drawn again at any time.</summary>
    public string PictureFolder { get => field ?? Path.Combine(DataFolder, "pictures"); init; }

    /// <summary>Enciphers the calls. 32 characters; the game must have the same key.</summary>
    public required string BodyKey { get; init; }

    /// <summary>Enciphers the data tables, also where devices store them. 32 characters.</summary>
    public string FileKey { get; init; } = "Tq8rLm2Xv_Hc4PzK9dNw3Ys6Bj0Fe7Ua";

    /// <summary>The client id and secret, as Base64, that the game sends to the account service. The game has the same setting.</summary>
    public string AccountCredential { get; init; } = "TWFkZVVwQ2xpZW50OkZha2VTZWNyZXRWYWx1ZTAwMQ==";

    /// <summary>How far the server's time is ahead of <see cref="Clock"/>.</summary>
    public TimeSpan ClockShift { get; init; }

    /// <summary>Opens the addresses with which tests make calls fail, move the clock and get a seasoned account.</summary>
    public bool Control { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Takes warnings and errors in place of the console.</summary>
    public ILoggerProvider? Log { get; init; }

    public static ServerSettings FromEnvironment()
    {
        string port = Read("GLIMMERIX_SERVER_PORT") ?? "0";
        var settings = new ServerSettings
        {
            Port = int.TryParse(port, out int number) && number is >= 0 and <= 65535
                ? number
                : throw new SettingException($"GLIMMERIX_SERVER_PORT is '{port}': it takes a number from 0 (any free port) to 65535."),
            DataFolder = Path.GetFullPath(Read("GLIMMERIX_SERVER_DATA") ?? UsualDataFolder),
            BodyKey = Read("GLIMMERIX_BODY_KEY")
                ?? throw new SettingException("GLIMMERIX_BODY_KEY is missing: set 32 characters, the same for the server and the game."),
            Control = Read("GLIMMERIX_SERVER_CONTROL") == "1",
            ClockShift = ShiftTo(Read("GLIMMERIX_SERVER_CLOCK") ?? ""),
        };
        if (Read("GLIMMERIX_FILE_KEY") is { } fileKey)
            settings = settings with { FileKey = fileKey };
        if (Read("GLIMMERIX_ACCOUNT_CREDENTIAL") is { } credential)
            settings = settings with { AccountCredential = credential };
        if (Read("GLIMMERIX_SERVER_PICTURES") is { } pictures)
            settings = settings with { PictureFolder = pictures };
        CheckKey("GLIMMERIX_BODY_KEY", settings.BodyKey);
        CheckKey("GLIMMERIX_FILE_KEY", settings.FileKey);
        return settings;
    }

    // DoNotVerify: otherwise the name of a folder that doesn't exist yet would be empty, and the data would land in the working directory.
    static string UsualDataFolder => Read("GLIMMERIX_HOME") is { } home
        ? Path.Combine(home, "server")
        : Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "glimmerix-server");

    static string? Read(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    static TimeSpan ShiftTo(string moment)
    {
        DateTimeOffset now = DateTimeOffset.UtcNow;
        try
        {
            return Moment.Parse(moment, name => name is "" ? now : null) - now;
        }
        catch (Exception problem) when (problem is FormatException or ArgumentOutOfRangeException)
        {
            throw new SettingException($"GLIMMERIX_SERVER_CLOCK is '{moment}': it takes a shift such as +3d or +2w-12h, or a date.");
        }
    }

    static void CheckKey(string name, string key)
    {
        if (key.Length != 32 || !key.All(char.IsAscii))
            throw new SettingException($"{name} has {key.Length} characters: it takes 32 ASCII characters.");
    }
}

/// <summary>A problem with the settings or the machine that the person who starts the server has to solve.</summary>
sealed class SettingException(string message, Exception? cause = null) : Exception(message, cause);
