using System.Reflection;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Xunit.v3;

[assembly: Glimmerix.Tests.LoggedExceptions]

namespace Glimmerix.Tests;

/// <summary>
/// The engine logs exceptions of callbacks, including failed assertions, and goes on. So a test fails if an exception was logged during it,
/// at whatever level, unless the test has said that it expects it.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class LoggedExceptions : BeforeAfterTestAttribute
{
    static readonly List<string> logged = [], expected = [];

    /// <summary>Exceptions with one of these in their type or message may be logged until the test ends.</summary>
    public static void Expect(params string[] texts) => expected.AddRange(texts);

    /// <summary>Fails if an unexpected exception was logged since the last check.</summary>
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

    /// <summary>The last check of a test.</summary>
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
