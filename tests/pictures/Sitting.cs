using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>A picture in one language.</summary>
readonly record struct Sitting(string Name, Language Language)
{
    /// <summary>The languages that every <c>./test</c> looks at, also with longer texts.</summary>
    public static readonly Language[] Usual = [Language.enUS, Language.koKR];

    /// <summary>What is pressed on its popups; nothing in the further languages.</summary>
    public Key Key => Language switch { Language.enUS => Key.Escape, Language.koKR => Key.Return, _ => default };

    public string FileName => Language switch
    {
        Language.enUS => Name,
        Language.koKR => $"{Name}.ko",
        _ => $"{Name}.{Language}",
    };
}
