using System.Reflection;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Native;

namespace Glimmerix.Tests;

/// <summary>
/// The game keeps much in static fields that only the end of the program clears: what was chosen last, what is shown once a run. Here they
/// are put back as a new program finds them, with the collections and records they hold, so that no run depends on the one before.
/// </summary>
static class Statics
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly game = typeof(Startup).Assembly;
    static readonly List<Action> restores = [];
    static readonly HashSet<object> known = new(ReferenceEqualityComparer.Instance);

    /// <summary>The first call only remembers the values, so it must come before the game has run.</summary>
    public static void SetBack()
    {
        if (restores.Count > 0)
        {
            restores.ForEach(static restore => restore());
            return;
        }

        // Generic classes can't be listed. The utilities hold lists of their instances, so they stay as they are, too.
        Type[] types = [.. game.GetTypes().Where(static type => !type.ContainsGenericParameters && !type.IsEnum
            && type.Namespace is not (null or "Glimmerix.Util") && !type.IsDefined(typeof(CompilerGeneratedAttribute)))];

        // Some fields begin with facts about the device.
        SystemBridge.sysb_open();
        foreach (Type type in types)
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        SystemBridge.sysb_close();

        foreach (FieldInfo field in types.SelectMany(static type => type.GetFields(Declared | BindingFlags.Static)))
            if (!field.IsLiteral)
                Remember(field, owner: null, isFixed: field.IsInitOnly);
    }

    static void Remember(FieldInfo field, object? owner, bool isFixed)
    {
        object? value = field.GetValue(owner);
        if (!isFixed)
            restores.Add(() => field.SetValue(owner, value));

        RememberContent(value);
    }

    static void RememberContent(object? value)
    {
        if (value is null or Delegate or Engine.ILiving || value.GetType().IsValueType || !known.Add(value))
            return;

        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            restores.Add(() => Array.Copy(copy, array, copy.Length));
            if (!array.GetType().GetElementType()!.IsValueType)
                foreach (object? item in array)
                    RememberContent(item);
        }
        else if (value.GetType().Assembly == game || value.GetType().Namespace == "System.Collections.Generic")
        {
            for (Type? type = value.GetType(); type != null; type = type.BaseType)
                foreach (FieldInfo field in type.GetFields(Declared | BindingFlags.Instance))
                    Remember(field, value, isFixed: field.IsInitOnly && !field.FieldType.IsValueType);
        }
    }
}
