/*
 * Checks how LoginControl keeps a player's identity: provider, platform, account code, token and
 * favourites. SetupAccount takes them all at once, while the stored values lie in Preferences, in
 * SecureStore or in the preferences of the open player. PlayerStage resets this static state
 * around each test.
 */
using Glimmerix.Accounts;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests.Players;

public class IdentityTests : PlayerStage
{
    [Fact]
    public void ANewDeviceIsAGuestWithoutAnAccount()
    {
        Assert.True(LoginControl.IsGuest);
        Assert.False(LoginControl.IsAccountExists || LoginControl.IsLoginAvailable || LoginControl.IsLogined);
        Assert.True(LoginControl.IsPlayBgmSound && LoginControl.IsPlayEffectSound);
        Assert.Equal(
            (200, 0, -1, 0UL),
            (LoginControl.GroupSorting, LoginControl.MusicSorting, LoginControl.MemberofProvider, LoginControl.SequentialLoginID));
        Assert.Equal(3650, LoginControl.CreationIntervalDays);
    }

    [Theory]
    [InlineData(2, AuthProvider.GUEST, 0, true)]
    [InlineData(-1, (AuthProvider)(-1), -1, false)]
    public void AnUnknownProviderOfALaterVersionIsAGuest(int stored, AuthProvider expected, int storedAfter, bool isGuest)
    {
        Preferences.SetInt("adkjsad", stored);
        // The order in the tuple matters: reading Provider is what corrects the stored 2 to 0, and
        // GetInt then sees the result. A stored -1 is left as it is and is no guest.
        Assert.Equal((expected, storedAfter, isGuest), (LoginControl.Provider, Preferences.GetInt("adkjsad"), LoginControl.IsGuest));
    }

    [Fact]
    public void APlatformsAccountIsAGuestsOnTheServer()
    {
        // With a platform given, MEMBERSHIP is turned into GUEST and the platform is kept.
        LoginControl.SetupAccount(AuthProvider.MEMBERSHIP, SNSPlatformType.GOOGLE, "a@b.c", "token", isUpdateData: true);
        Assert.Equal((AuthProvider.GUEST, SNSPlatformType.GOOGLE), (LoginControl.Provider, LoginControl.SNSPlatform));

        LoginControl.SetupAccount(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, "x", "y", isUpdateData: false);
        Assert.True(LoginControl.IsMembership);
        // The second call had isUpdateData false, so "x" and "y" were not taken over and the first
        // code and token remain.
        Assert.Equal(("a@b.c", "token"), (LoginControl.AccountCode, LoginControl.LoginAccessToken));
    }

    [Fact]
    public void TheSecretLiesInTheSecureStoreOnly()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "u-1", "very secret", isUpdateData: true);
        // The save brings the file up to date, so a token that had been put among the preferences
        // would show up in it.
        Preferences.Save();
        Assert.Equal("very secret", SecureStore.Get(LoginControl.LOGIN_ACCESS_TOKEN_KEY));
        Assert.DoesNotContain("very secret", System.IO.File.ReadAllText(AppPaths.Persistent + "/preferences.json"));
    }

    [Fact]
    public void TheAnalyticsHearFromWhereToWhereAPlayerChanged()
    {
        LoginControl.SNSPlatform = SNSPlatformType.GOOGLE;
        LoginControl.isChangeLogin = true;
        // Without an account code the change isn't told yet and the flag stays set for the next
        // call.
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "", "", isUpdateData: true);
        Assert.Equal((true, ""), (LoginControl.isChangeLogin, LoginControl.strChangeLogin));

        // The call above has set the platform to NONE, so it must be Google again for
        // "google_guest" to come out.
        LoginControl.SNSPlatform = SNSPlatformType.GOOGLE;
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, "u-1", "", isUpdateData: true);
        Assert.Equal((false, "google_guest"), (LoginControl.isChangeLogin, LoginControl.strChangeLogin));
        LoginControl.strChangeLogin = "";
    }

    /// <summary>
    /// Numbers count in twos: in the first case 12 has no partner and is dropped. In the third,
    /// "one" is no number, so its pair goes as a whole, the 3 included.
    /// </summary>
    [Theory]
    [InlineData("7,1,9,0,12", "7,1,9,0")]
    [InlineData("3,1", "3,1")]
    [InlineData("3,one,4,1", "4,1")]
    [InlineData("", "")]
    public void FavouritesSurviveAsPairsOfNumbers(string stored, string read)
    {
        Open();
        UserControl.Prefs.SetString("faewaacaberryzef", stored);
        Assert.Equal(read, LoginControl.GetSerializedString(LoginControl.MusicFavoriteList));
    }
}
