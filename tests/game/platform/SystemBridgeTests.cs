/*
 * Tests the numbered look-ups that SystemBridgeCS makes through registered providers, in the order
 * that the bridge needs: close, open, then GXNative.Setup. Everything logged lands in a list,
 * since a look-up that fails returns a default and only the log tells why. The body key comes from
 * an environment variable, which is process-wide and is put back after each test.
 */
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

public sealed class SystemBridgeTests : IDisposable
{
    const string Variable = "GLIMMERIX_BODY_KEY";
    const int BodyKey = 3549345;

    readonly string? keyBefore = Environment.GetEnvironmentVariable(Variable);
    readonly List<string> log = [];

    public SystemBridgeTests()
    {
        // Listening starts before the bridge is opened, so a line logged during the set-up would
        // also fail the tests that expect an empty log.
        Log.Written += Remember;
        SystemBridgeCS.Close();
        SystemBridgeCS.Open();
        GXNative.Setup();
    }

    public void Dispose()
    {
        Log.Written -= Remember;
        SystemBridgeCS.Close();
        Environment.SetEnvironmentVariable(Variable, keyBefore);
    }

    void Remember(LogLevel level, string message, string? stack) => log.Add(message);

    /// <summary>
    /// The key has 32 characters. The sizes are far too small, exactly the text, one more, and
    /// ample; a buffer that is too small must grow instead of cutting the text.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(32), InlineData(33), InlineData(64)]
    public void TheBodyKeyArrivesWholeWhateverTheBufferBeginsWith(int startSize)
    {
        Environment.SetEnvironmentVariable(Variable, "0123456789abcdefghijklmnopqrstuv");

        Assert.Equal("0123456789abcdefghijklmnopqrstuv", SystemBridgeCS.CopyStringManaged(BodyKey, startSize));
        Assert.Empty(log);
    }

    /// <summary>
    /// The last key has 32 characters too, but its é takes two bytes in UTF-8, so the right count
    /// of characters is not enough.
    /// </summary>
    [Theory]
    [InlineData(null), InlineData("too-short-a-secret"), InlineData("0123456789abcdefghijklmnopqrstué")]
    public void AnUnusableBodyKeyIsNamedByItsSettingButNeverShown(string? key)
    {
        Environment.SetEnvironmentVariable(Variable, key);

        Assert.Equal("", SystemBridgeCS.CopyStringManaged(BodyKey, 64));

        string line = Assert.Single(log);
        Assert.Contains(Variable, line);
        Assert.DoesNotContain(key ?? "null", line);
    }

    [Fact]
    public void AnUnknownNumberIsTheDefaultWithoutALogLineAndAClosedBridgeSaysSo()
    {
        Assert.Equal(7, SystemBridgeCS.GetIntManaged(99, 7));
        Assert.Equal("", SystemBridgeCS.CopyStringManaged(99, 64));
        Assert.Empty(log);

        SystemBridgeCS.Close();
        // The version code is itself a look-up, of number 3 through GetIntManaged, as the first
        // log line below shows.
        Assert.Equal(0, SystemBridgeCS.BundleVersionCode);
        Assert.Equal("", SystemBridgeCS.CopyStringManaged(BodyKey, 64));
        Assert.Equal(
            ["SYSTEM_BRIDGE_ERROR:-101, KEY:3, AT:GetIntManaged(){ sysb_geti }",
             $"SYSTEM_BRIDGE_ERROR:-101, KEY:{BodyKey}, AT:CopyStringManaged(){{ sysb_copys }}"], log);
    }

    [Fact]
    public void ARegisteredProviderAnswersForItsType()
    {
        // The provider answers with half the key, so 9 gives 4.5. It serves floats only: the same
        // key asked for as a double still gives the default, and the integers from the set-up go
        // on working.
        SystemBridge.sysb_regist_getf((int key, out float value) =>
        {
            value = key * 0.5f;
            return 0;
        });

        Assert.Equal(4.5f, SystemBridgeCS.GetFloatManaged(9, 0));
        Assert.Equal(1.0, SystemBridgeCS.GetDoubleManaged(9, 1.0));
        Assert.True(SystemBridgeCS.BundleVersionCode > 0);
        Assert.Matches(@"^\d+\.\d+\.\d+$", SystemBridgeCS.BundleVersion);
    }
}
