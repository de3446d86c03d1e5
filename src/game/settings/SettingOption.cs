using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>
/// An option of the settings: the texts of its tile, and where the choice is stored. A value's index is that of its toggle. Without texts
/// for the values it is a switch, in which 0 is on.
/// </summary>
/// <param name="name">The tile's name in the scene.</param>
/// <param name="header">The code of a text, like the values.</param>
public sealed class SettingOption(string name, int header, params int[] values)
{
    public string Name => name;
    public int Header => header;
    public IReadOnlyList<int> Values { get; } = values.Length > 0 ? values : [SETTING_POPUP_ON_TEXT, SETTING_POPUP_OFF_TEXT];

    /// <summary>The preference that stores the index. <see cref="Kept"/> is for choices that are stored elsewhere or differently.</summary>
    public string Key { get; init; } = "";

    /// <summary>The index for players who never chose.</summary>
    public int Default { get; init; }

    public (Func<int> Read, Action<int> Write)? Kept { get; init; }

    /// <summary>Called after the player has chosen another value.</summary>
    public Action<SettingPopup>? Chosen { get; init; }

    /// <summary>Whether the tile is shown. Some options belong to parts of the game that may be switched off.</summary>
    public Func<bool> IsOffered { get; init; } = static () => true;

    /// <summary>A smaller line below the header.</summary>
    public int? Remark { get; init; }

    /// <summary>Texts before the first value and after the last, where the values are only numbers.</summary>
    public (int First, int Last)? Ends { get; init; }

    /// <summary>Whether its tile takes a line of its own.</summary>
    public bool IsWide => Ends != null;

    /// <summary>A button before the toggles.</summary>
    public (int Text, Action<SettingPopup> Pressed)? Button { get; init; }

    public float ToggleWidth { get; init; } = 88;

    public int Index
    {
        get => Kept is { } owner ? owner.Read() : Preferences.GetInt(Key, Default);
        set
        {
            if (Kept is { } owner)
                owner.Write(value);
            else
                Preferences.SetInt(Key, value);
        }
    }

    public bool IsOn { get => Index == 0; set => Index = value ? 0 : 1; }

    /// <summary>Makes a <see cref="Kept"/> for a switch that is stored elsewhere as true or false.</summary>
    public static (Func<int> Read, Action<int> Write) Switch(Func<bool> isOn, Action<bool> turn) =>
        (() => isOn() ? 0 : 1, index => turn(index == 0));
}
