namespace Glimmerix.Music;

/// <summary>The score that a song needs to count for this month's record, and whether the player has it.</summary>
public sealed class SelectMusicScoreView : View
{
    public readonly record struct Params(bool isShow, string? qualifyingScore, bool isClear);

    public required Label score;
    public required SceneObject normal, clear;

    public void Refresh(Params p)
    {
        score.Text = p.qualifyingScore ?? "";
        normal.Active = p.isShow;
        clear.Active = p.isClear;
    }
}
