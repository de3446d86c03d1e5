using System.Text.Json;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>
/// Keeps the identity that another one replaces, until that one is saved and, if it is a new player's, has signed in. A guest can't come
/// back without it: the server may only have lost its players for a while, as they are a file that can lie on another drive.
/// </summary>
public static partial class LoginControl
{
    const string FormerKey = "account.former";

    /// <summary>All that this device needs to sign in.</summary>
    /// <param name="RefreshToken">Renews the secret of an account of the maker's service. Null for all others.</param>
    sealed record Identity(
        AuthProvider Provider, SNSPlatformType Platform, string Code, string Secret, long AuthObjectId, string? RefreshToken = null);

    static Identity Current
    {
        get => new(
            Provider, SNSPlatform, AccountCode, secret, AuthObjectId, IsQuorvaAccount ? SecureStore.Get(LOGIN_REFRESH_TOKEN_KEY) : null);
        set
        {
            (Provider, SNSPlatform) = (value.Provider, value.Platform);
            (AccountCode, AuthObjectId) = (value.Code, value.AuthObjectId);
            PutBack(LOGIN_ACCESS_TOKEN_KEY, value.Secret);
            if (value.RefreshToken != null)
                PutBack(LOGIN_REFRESH_TOKEN_KEY, value.RefreshToken);
            InitAccessToken();
            Preferences.Save();
        }
    }

    static void PutBack(string name, string secret)
    {
        if (secret.Length > 0)
            SecureStore.Set(name, secret);
        else
            SecureStore.LeaveToKeyRing(name);
    }

    /// <summary>False if it can't be saved. The current identity must not be replaced then.</summary>
    static bool KeepFormer()
    {
        if (!IsLoginAvailable)
            return true;

        SecureStore.Set(FormerKey, JsonSerializer.Serialize(Current));
        Preferences.Save();
        return !DeviceStorage.IsUnsaved;
    }

    /// <summary>Takes the former identity back if the new one has never signed in.</summary>
    internal static void ReturnToFormer()
    {
        if (SecureStore.Get(FormerKey) is not { Length: > 0 } kept)
            return;

        try
        {
            // If only one of the two files was saved, the new secret stands beside the former code. Whoever has signed out has begun
            // nothing.
            Identity former = JsonSerializer.Deserialize<Identity>(kept)!;
            bool hasNeverSignedIn = !IsLoginAvailable && Preferences.HasKey(BegunKey);
            if (hasNeverSignedIn || (SNSPlatform, AccountCode) == (former.Platform, former.Code))
                Current = former;
        }
        catch (JsonException error)
        {
            DebugX.LogWarning("The former identity can't be read: {0}", error.Message);
        }

        ForgetFormer();
    }

    static void ForgetFormer()
    {
        if (!DeviceStorage.IsUnsaved)
            SecureStore.Delete(FormerKey);
    }
}
