using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Desktop;

/// <summary>The game as a player of many months has it.</summary>
static class SeasonedStart
{
    /// <summary>Makes this device one on which that guest has signed in before.</summary>
    public static void TakeOn(long player, string userId, string password)
    {
        LoginControl.AuthObjectId = player;
        TutorialControl.InGameTutorialDone = true;
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, userId, password, true);
    }
}
