/*
 * Extends the league's record view with a day label in each of its seven slots, created in slot
 * order by Build and filled from the parameters by OnRefresh.
 */
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The songs of the star league, each after the name of its day.</summary>
public sealed class GlimmerixLeagueRecordView : LeagueRecordView
{
    public const int Days = 7;

    public sealed class GlimmerixParams : Params
    {
        public List<string> day = [];
    }

    public List<Label> dayTexts = [];

    public static GlimmerixLeagueRecordView Build(float width, float height)
    {
        GlimmerixLeagueRecordView view = Build(new GlimmerixLeagueRecordView(), width, height, Days, start: 40, leads: false);
        foreach (Slot slot in view.recordSlots)
        {
            view.dayTexts.Add(Text.Caption().Named("Day").Sized(36, 18).At(0, 0.5f, 12));
            slot.button.Object.With(view.dayTexts[^1]);
        }
        return view;
    }

    protected override void OnRefresh(Params p)
    {
        // The parameters must be GlimmerixParams, or the cast throws. Zip stops at the shorter
        // list, so with five names the last two labels keep their old text.
        foreach ((Label label, string day) in dayTexts.Zip(((GlimmerixParams)p).day))
            label.Text = day;
    }
}
