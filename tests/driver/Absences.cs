using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.v3;

[assembly: Glimmerix.Tests.Absences]

namespace Glimmerix.Tests;

/// <summary>Fails a journey, a picture or a wander in which the game asked for something that the sample world doesn't have.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class Absences : BeforeAfterTestAttribute
{
    /// <summary>What is meant to be absent, each with its reason. A star stands for any ending.</summary>
    static readonly string[] meant =
    [
        "row Record *", // A song that the player hasn't cleared.
        // Replies that are read as two records, each of which knows its half.
        "member StageStartResponse.*", "member RecentProvideWithEvents.*", "member Card.objectID (the server sends themeList)",
        "text 1701030*", // The title asks for a tip before the texts have come, and shows none.
    ];

    static readonly ConcurrentDictionary<string, string> noted = [];

    /// <summary>What was missing since the last call, each with the code that asked for it first.</summary>
    public static List<string> Take()
    {
        if (noted.IsEmpty)
            return [];

        List<string> missed = [.. noted.Select(static one => $"{one.Key} is missing (asked for by {one.Value})").Order()];
        noted.Clear();
        return missed;
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (Take() is { Count: > 0 } missed)
            Assert.Fail(string.Join('\n', missed));
    }

    [ModuleInitializer]
    internal static void Listen() => Engine.Missing.Noted += static what =>
    {
        if (!meant.Any(one => one.EndsWith('*') ? what.StartsWith(one[..^1], StringComparison.Ordinal) : what == one))
            noted.GetOrAdd(what, static _ => Askers());
    };

    static string Askers() => string.Join(" < ", new System.Diagnostics.StackTrace().GetFrames()
        .Select(static frame => frame.GetMethod()).OfType<MethodBase>()
        .Where(static method => method.DeclaringType?.Assembly == typeof(App.Startup).Assembly)
        .Select(static method => $"{method.DeclaringType!.Name}.{method.Name}").Take(5));
}
