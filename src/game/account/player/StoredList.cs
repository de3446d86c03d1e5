using System.Globalization;

namespace Glimmerix.Accounts;

/// <summary>Numbers among the player's preferences: their count under one key, and each under a key that ends in its place.</summary>
public sealed class StoredList(string countKey, string itemKey)
{
    /// <summary>False until it is first written. An empty list is one too.</summary>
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
