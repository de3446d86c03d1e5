using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>A class in the popups of the week's end. One that the table doesn't have is shown as the first, without a name.</summary>
public sealed record ShownClass(int Index = 0, string Name = "", Color Color = default)
{
    public static ShownClass Of(LeagueWeeklyClass leagueClass) =>
        LeagueWeeklyInfoControl.Find((int)leagueClass) is { } row ? new((int)leagueClass, row.ClassName, row.ClassColor) : new();

    public void ShowIn(LeagueClassView view, bool mayShine = true)
    {
        view.ShowClass(Index, mayShine && LeagueClassView.HasLight(Index), Name);
        view.className?.Color = Color;
    }
}
