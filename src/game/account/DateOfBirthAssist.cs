namespace Glimmerix.Accounts;

/// <summary>Asks the player for the date of birth.</summary>
public static class DateOfBirthAssist
{
    public delegate void CompleteCallback(bool isOk);

    [Unbuilt]
    public static void Open(CompleteCallback callback) => callback(true);
}
