namespace Glimmerix.Accounts;

public static partial class UserControl
{
    /// <summary>
    /// Small values that are kept for each player, so that players who share a device don't see each other's. Without a player nothing is
    /// stored, and the caller's default is returned.
    /// </summary>
    public static partial class Prefs
    {
        public static string GetString(string key, string defaultValue) =>
            IsOpened ? Preferences.GetString(KeyOf(key), defaultValue) : defaultValue;

        public static int GetInt(string key, int defaultValue) => IsOpened ? Preferences.GetInt(KeyOf(key), defaultValue) : defaultValue;
        public static bool GetBool(string key, bool defaultValue = false) =>
            IsOpened ? Preferences.GetBool(KeyOf(key), defaultValue) : defaultValue;

        public static bool HasKey(string key) => IsOpened && Preferences.HasKey(KeyOf(key));

        /// <param name="forceSave">Whether to write it to the disk at once, and not only with the next change of scenes.</param>
        public static void SetString(string key, string? value, bool forceSave = false)
        {
            if (IsOpened)
                Preferences.SetString(KeyOf(key), value);
            Save(forceSave);
        }

        /// <inheritdoc cref="SetString"/>
        public static void SetInt(string key, int value, bool forceSave = false)
        {
            if (IsOpened)
                Preferences.SetInt(KeyOf(key), value);
            Save(forceSave);
        }

        public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

        public static void DeleteKey(string key)
        {
            if (IsOpened)
                Preferences.DeleteKey(KeyOf(key));
        }

        static string KeyOf(string key) => $"{ObjectID}_{key}";

        static void Save(bool isAsked)
        {
            if (isAsked && IsOpened)
                Preferences.Save();
        }
    }
}
