using Glimmerix.Accounts;

namespace Glimmerix.Settings;

/// <summary>How far the player has come with the tutorial.</summary>
public static class TutorialControl
{
    const string InGameTutorialKey = "INGAME_TUTORIAL_DONE";

    /// <summary>A <see cref="Net.TutorialStep"/>, kept with the player.</summary>
    public static int Step
    {
        get => UserControl.TutorialStepValue;
        set => UserControl.TutorialStepValue = value;
    }

    /// <summary>Whether someone on this device has played the first song, or doesn't want to.</summary>
    public static bool InGameTutorialDone
    {
        get => Preferences.GetInt(InGameTutorialKey) == 1;
        set => Preferences.SetInt(InGameTutorialKey, value ? 1 : 0);
    }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>Starts the first song, and answers whether it did.</summary>
    [Unbuilt]
    public static bool PlayInGameTutorial()
    {
        // Nobody is asked again and again for a song that can't be played yet.
        InGameTutorialDone = true;
        return false;
    }
}
