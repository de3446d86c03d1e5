using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>A player's name, with the marks of special players.</summary>
[Unbuilt]
public sealed class NickName : View
{
    public sealed record Params(string nickname);

    public Label? label;

    public void SetNickName(Params p, bool checkFontSize, float width)
    {
        if (label.IsAlive())
            label.Text = p.nickname;
    }
}
