/*
 * Answers one key number with the body key from the environment, once its form is checked, by way
 * of SystemBridge.WriteText; another number or a malformed key gives the not-found error.
 */
using System.Text;
using Glimmerix.Engine;

namespace Glimmerix.Native;

/// <summary>Provides the texts that <see cref="SystemBridge"/> doesn't know itself.</summary>
public static class DeviceTexts
{
    public const int KEY_BODY_CIPHER = 3549345;
    const int BodyKeyLength = 32;

    /// <summary>Writes a text in the way that <see cref="SystemBridge.sysb_copys"/> describes.</summary>
    public static int gxnative_copys(int key, Span<byte> buffer)
    {
        if (key != KEY_BODY_CIPHER)
            return SystemBridge.SYSBRIDGE_ERROR_GET_NOTFOUND;

        string? bodyKey = DeviceSettings.BodyKey;
        // 32 ASCII characters are 32 UTF-8 bytes, so the buffer needs 33 with the final zero; one
        // of 32 gives 32, which means no fit.
        if (bodyKey?.Length == BodyKeyLength && Ascii.IsValid(bodyKey))
            return SystemBridge.WriteText(bodyKey, buffer);

        string state = string.IsNullOrEmpty(bodyKey) ? "It is not set." : "Its value is something else.";
        Log.Error(
            $"{DeviceSettings.BodyKeyVariable} must hold the {BodyKeyLength} ASCII characters that the game server uses too. {state}");
        return SystemBridge.SYSBRIDGE_ERROR_GET_NOTFOUND;
    }
}
