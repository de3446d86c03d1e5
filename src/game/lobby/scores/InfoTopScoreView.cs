/*
 * Builds two record lists, the week's and the arena's, at the same position and size, with one
 * button to switch between them. Refresh activates the list that isWeeklyView names and
 * deactivates the other. Pressing the button only raises Switch, so the lists change places when
 * Refresh is next given the opposite flag. Slot presses reach the callbacks in Params once
 * BindChildEvent has been called.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>On an info card: the five best songs of the week, in the league or in the arena.</summary>
public sealed class InfoTopScoreView : View
{
    public enum EVENT { Switch }

    public sealed class Params
    {
        public bool btnSwitchEnable, isWeeklyView;
        public string btnSwitchText = "";
        public LeagueRecordView.Params? weeklyRecordViewParam, arenaRecordViewParam;
        public Action<int>? onEventWeeklyRecord, onEventArenaRecord;
    }

    public ButtonCache btnSwitch = null!;
    public LeagueRecordView weeklyRecordView = null!, arenaRecordView = null!;

    /// <summary>
    /// The last Params that was not null. The slot handlers read it when a slot is pressed, so a
    /// later Refresh replaces the callbacks without binding again.
    /// </summary>
    Params? shown;

    public static InfoTopScoreView Make(float width, float height)
    {
        var view = new InfoTopScoreView { weeklyRecordView = Records("Weekly"), arenaRecordView = Records("Arena") };
        view.btnSwitch = new ButtonCache(Buttons.Secondary(width: 136, height: 28).Named("BtnSwitch").At(1, 1).Raising(view, EVENT.Switch));
        return Pieces.Box("InfoTopScore", view.weeklyRecordView, view.arenaRecordView, view.btnSwitch.gameObject!).Sized(width, height)
            .Add(view);

        LeagueRecordView Records(string name) =>
            LeagueRecordView.Build(new LeagueRecordView(), width, height - 8, LeagueRecordView.Params.WeeklySlots).Named(name).At(0, 0);
    }

    /// <summary>
    /// May run before the first Refresh: until then shown is null and a press does nothing.
    /// </summary>
    public void BindChildEvent()
    {
        weeklyRecordView.On(LeagueRecordView.EVENT.Record, (int slot) => shown?.onEventWeeklyRecord?.Invoke(slot));
        arenaRecordView.On(LeagueRecordView.EVENT.Record, (int slot) => shown?.onEventArenaRecord?.Invoke(slot));
    }

    public void RemoveChildEvent()
    {
        weeklyRecordView.RemoveEvent(LeagueRecordView.EVENT.Record);
        arenaRecordView.RemoveEvent(LeagueRecordView.EVENT.Record);
    }

    /// <summary>
    /// Null leaves the texts, the lists and the callbacks as they were.
    /// </summary>
    public void Refresh(Params? p)
    {
        if (p == null)
            return;

        shown = p;
        btnSwitch.gameObject!.Active = p.btnSwitchEnable;
        btnSwitch.Text = p.btnSwitchText;
        (weeklyRecordView.Object.Active, arenaRecordView.Object.Active) = (p.isWeeklyView, !p.isWeeklyView);
        weeklyRecordView.Refresh(p.weeklyRecordViewParam);
        arenaRecordView.Refresh(p.arenaRecordViewParam);
    }
}
