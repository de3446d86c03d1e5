namespace Glimmerix.CardBooks;

/// <summary>A card that the player can choose as a reward for purchase points.</summary>
public sealed class CardPointRewardView : CardEventView;
