using System.Reflection;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Xunit.v3;

[assembly: Glimmerix.Tests.LoggedExceptions]

namespace Glimmerix.Tests;

/// <summary>
/// The engine logs what a callback throws and goes on, a failed assertion too. So every test fails during which an exception was
/// logged, at whatever level, unless it said that it expects it.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class LoggedExceptions : BeforeAfterTestAttribute
{
    static readonly List<string> logged = [], expected = [];

    /// <summary>Exceptions with one of these in their type or message may be logged until the test ends.</summary>
    public static void Expect(params string[] texts) => expected.AddRange(texts);

    /// <summary>Fails when one was logged since the last look.</summary>
    public static void Check()
    {
        string[] unexpected;
        lock (logged)
        {
            if (logged.Count == 0)
                return;

            unexpected =
                [.. logged.Where(static text => !expected.Exists(text[..text.IndexOf("   at ", StringComparison.Ordinal)].Contains))];
            logged.Clear();
        }

        if (unexpected.Length > 0)
            Assert.Fail($"An exception was logged:\n{string.Join("\n\n", unexpected.Distinct().Take(3))}");
    }

    /// <summary>The last look of a test.</summary>
    public static void End()
    {
        try
        {
            Check();
        }
        finally
        {
            Forget();
        }
    }

    public static void Forget()
    {
        lock (logged)
            logged.Clear();
        expected.Clear();
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => End();

    [ModuleInitializer]
    internal static void Listen() => Log.Written += static (level, message, stack) =>
    {
        string text = stack ?? message;
        int stackAt = text.IndexOf("   at ", StringComparison.Ordinal);
        bool hasStack = stackAt > 0 && text.AsSpan(0, stackAt).Contains("Exception", StringComparison.Ordinal);
        if (hasStack || level == LogLevel.Exception)
            lock (logged)
                logged.Add(hasStack ? text : text + "\n   at no known place");
    };
}
