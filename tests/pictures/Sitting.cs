using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>A picture in one language.</summary>
readonly record struct Sitting(string Name, Language Language)
{
    /// <summary>The languages that every <c>./test</c> looks at, also with longer texts.</summary>
    public static readonly Language[] Usual = [Language.enUS, Language.koKR];

    /// <summary>The key that is pressed on the picture's popups. None in the other languages.</summary>
    public Key Key => Language switch { Language.enUS => Key.Escape, Language.koKR => Key.Return, _ => default };

    public string FileName => Language switch
    {
        Language.enUS => Name,
        Language.koKR => $"{Name}.ko",
        _ => $"{Name}.{Language}",
    };
}
