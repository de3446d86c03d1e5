namespace Glimmerix.Rewards;

/// <summary>The drawings of goods, for <see cref="Ui.Pieces.Good"/>.</summary>
public static class GoodsArt
{
    public const string NicknameChanger = "c-name", CardRoom = "c-room";
}
