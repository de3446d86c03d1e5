using System.Globalization;

namespace Glimmerix.Accounts;

/// <summary>A list of numbers in the player's preferences: the count under one key, and each number under a key with its index.</summary>
public sealed class StoredList(string countKey, string itemKey)
{
    /// <summary>False until a list was written, even an empty one.</summary>
    public bool IsWritten => UserControl.Prefs.HasKey(countKey);

    public int Count => UserControl.Prefs.GetInt(countKey, 0);

    public IEnumerable<long> Read()
    {
        for (int i = 0; i < Count; i++)
        {
            if (long.TryParse(UserControl.Prefs.GetString(itemKey + i, ""), CultureInfo.InvariantCulture, out long number))
                yield return number;
        }
    }

    public void Write(IEnumerable<long> numbers)
    {
        int count = 0;
        foreach (long number in numbers)
            UserControl.Prefs.SetString(itemKey + count++, number.ToString(CultureInfo.InvariantCulture));
        for (int i = count; i < Count; i++)
            UserControl.Prefs.DeleteKey(itemKey + i);
        UserControl.Prefs.SetInt(countKey, count);
    }
}
