using System.Reflection;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// Compiles the game's methods in advance, on another thread, while the logos are shown. Otherwise the runtime would compile each one at
/// its first call, and delay the first frame of a screen by tens of milliseconds. This runs no game code, not even static constructors.
/// </summary>
static class EarlyCompiling
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>For how many frames it waits at the start, since the first picture needs the processors more.</summary>
    const int QuietFrames = Frame.PerSecond / 2;

    public static void Begin()
    {
        int frames = 0;
        Frame.Draw += Count;

        void Count()
        {
            if (++frames < QuietFrames)
                return;

            Frame.Draw -= Count;
            new Thread(Compile) { IsBackground = true, Name = "Compiling" }.Start();
        }
    }

    static void Compile()
    {
        foreach (Type type in typeof(Startup).Assembly.GetTypes().Where(static type => !type.IsSubclassOf(typeof(Delegate))))
            foreach (MethodBase method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (!method.IsAbstract && !method.ContainsGenericParameters && !type.ContainsGenericParameters)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
