using Glimmerix.App;

namespace Glimmerix.CardBooks;

/// <summary>What a card adds to a play.</summary>
[Unbuilt]
public sealed class CardStatInfoView : View
{
    public sealed class Params
    {
        public bool isRCard;
        public int score, energy, maxCardScore, maxCardEnergy, scoreColor;
        public float scoreAmount;
    }
}

/// <summary>What a card's theme adds.</summary>
[Unbuilt]
public sealed class CardThemeInfoView : View
{
    public sealed class Params
    {
        public bool isEmpty, isRCard;
        public string empty = "";
        public int inactiveArtistCount, memberCount, themeLevel;
        public List<int>? themeValues;
    }
}
