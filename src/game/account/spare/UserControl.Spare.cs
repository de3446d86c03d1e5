using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

public static partial class UserControl
{
    public static Channel? Channel => Me?.channel;
    public static DateTime LastLoginTime => Me is { } me ? TimeExtension.MsToDateTime(me.lastLogin) : SystemExtension.DateNone;

    public static partial class Prefs
    {
        public static float GetFloat(string key, float defaultValue) =>
            IsOpened ? Preferences.GetFloat(KeyOf(key), defaultValue) : defaultValue;

        /// <inheritdoc cref="SetString"/>
        public static void SetFloat(string key, float value, bool forceSave = false)
        {
            if (IsOpened)
                Preferences.SetFloat(KeyOf(key), value);
            Save(forceSave);
        }
    }

    public static void ChangeProfileImage(ArtistControl.Data artist, Action<int>? callback) => ChangeProfile(artist.Code, callback, null);
    public static bool IsEnableCardRefresh { get; set; }
    public static void ClearCardRefreshControl() => CardRefreshControl = null;
}
