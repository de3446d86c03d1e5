using System.Reflection;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// The runtime compiles a method when it is first called, which stops a screen's first frame for tens of milliseconds. So another
/// thread has all of the game compiled behind the logos. It runs none of it, not even a static constructor.
/// </summary>
static class EarlyCompiling
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>The first picture needs the processors more.</summary>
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
