using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>
/// Shows the trophy and the name of a class. Any part may be missing; <see cref="LeaguePieces.Trophy"/> makes all of them.
/// </summary>
public sealed partial class LeagueClassView : View
{
    public Image? trophy, arenaTrophy;
    public Label? className, classNameHeader;
    public SceneObject? light;

    /// <summary>The class; -1 shows no trophy.</summary>
    public int Index
    {
        get;
        set
        {
            field = value;
            if (!trophy.IsAlive())
                return;

            trophy.Object.Active = Enum.IsDefined((LeagueWeeklyClass)value);
            if (trophy.Object.Active)
                trophy.Sprite = LeagueArt.Trophy(value, trophy.Object.Rect!.Size.Y);
        }
    } = -1;

    public bool UseLight { set => light.Live()?.Active = value; }

    /// <summary>The trophies of the highest tier shine.</summary>
    public static bool HasLight(int leagueClass) => leagueClass >= (int)LeagueWeeklyClass.CLASS_M1;

    public void ShowClass(int index, bool useLight, string name)
    {
        (Index, UseLight) = (index, useLight);
        className?.Text = name;
    }

    /// <summary>Takes the arena's trophy away.</summary>
    public void ResetLeaguePosition() => arenaTrophy.Live()?.Object.Active = false;
}
