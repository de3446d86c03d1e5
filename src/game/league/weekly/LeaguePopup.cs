using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The league screen. It shows the page of one league, which its tab names.</summary>
public sealed class LeaguePopup : Popup
{
    public enum TYPE { WeeklyLeague, GlimmerixLeague, Arena }

    public enum EVENT { WeeklyLeague, GlimmerixLeague, Arena, Help }

    public new sealed class Params : Popup.Params
    {
        public TYPE type;
        public string weeklyLeagueTitle = "", glimmerixLeagueTitle = "", arenaTitle = "", today = "";

        /// <summary>Whether these two have a tab while another league is shown.</summary>
        public bool isGlimmerixLeague, isArenaLeague;

        public bool isHelpActive;
        public Action<Popup>? onWeeklyLeagueReward, onGlimmerixLeagueReward;
        public Action<Popup, int>? onWeeklyLeagueItem, onWeeklyLeagueRecord, onGlimmerixLeagueItem;
        public required WeeklyLeagueView.Params weeklyLeagueParam;
        public GlimmerixLeagueView.Params? glimmerixLeagueParam;
    }

    public TicketTab[] leagueButtons = [];
    public Button btnHelp = null!;
    public Label today = null!;
    public WeeklyLeagueView weeklyLeague = null!;
    public GlimmerixLeagueView glimmerixLeague = null!;
    public ArenaView arenaLeague = null!;

    public TYPE LeagueType { get; private set; }

    Params Shown => (Params)paramBuffer!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<LeaguePopup>("Custom/Popup_League_Weekly", PopupWidth.Large, static (frame, popup) =>
        {
            popup.leagueButtons = [.. Enum.GetValues<TYPE>().Select(type => popup.Tab(type))];
            SceneObject tabs = Pieces.Row("Tabs", 8, [.. popup.leagueButtons.Select(static tab => tab.Object)]).Sized(380, 40)
                .At(0, 0.5f, 56, -2);
            tabs.Get<Row>()!.Align = new Vector2(0, 0.5f);
            popup.today = Text.Number(size: 12, color: Palette.Paper).Named("Today").Sized(180, 20).At(1, 0.5f, -108);
            frame.Header.With(tabs, popup.today);
            (popup.btnHelp = frame.AddHelp()).Raising(popup, EVENT.Help);

            (popup.weeklyLeague, popup.glimmerixLeague) =
                (WeeklyLeagueView.Build(frame.InnerWidth), GlimmerixLeagueView.Build(frame.InnerWidth));
            popup.arenaLeague = ArenaView.Build(frame.InnerWidth);
            LeaguePieces.Page(frame, LeaguePage.Height, popup.weeklyLeague, popup.glimmerixLeague, popup.arenaLeague);
        });

    /// <summary>The arena's page stays hidden, for no arena is held.</summary>
    public void SetLeagueView(TYPE type)
    {
        (LeagueType, arenaLeague.Object.Active) = (type, false);
        (weeklyLeague.Object.Active, glimmerixLeague.Object.Active) = (type == TYPE.WeeklyLeague, type == TYPE.GlimmerixLeague);
        if (type == TYPE.WeeklyLeague)
            weeklyLeague.Refresh(Shown.weeklyLeagueParam);
        else if (type == TYPE.GlimmerixLeague && Shown.glimmerixLeagueParam is { } star)
            glimmerixLeague.Refresh(star);
    }

    protected override void OnAwake()
    {
        weeklyLeague.BindEvent(LeaguePage.EVENT.Item, (_, place) => Shown.onWeeklyLeagueItem?.Invoke(this, (int)place!));
        weeklyLeague.BindEvent(LeaguePage.EVENT.Reward, (_, _) => Shown.onWeeklyLeagueReward?.Invoke(this));
        weeklyLeague.record.BindEvent(LeagueRecordView.EVENT.Record, (_, slot) => Shown.onWeeklyLeagueRecord?.Invoke(this, (int)slot!));
        glimmerixLeague.BindEvent(LeaguePage.EVENT.Item, (_, row) => Shown.onGlimmerixLeagueItem?.Invoke(this, (int)row!));
        glimmerixLeague.BindEvent(LeaguePage.EVENT.Reward, (_, _) => Shown.onGlimmerixLeagueReward?.Invoke(this));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        (today.Text, btnHelp.Object.Active) = (p.today, p.isHelpActive);
        (string Title, bool IsOffered)[] tabs =
            [(p.weeklyLeagueTitle, false), (p.glimmerixLeagueTitle, p.isGlimmerixLeague), (p.arenaTitle, p.isArenaLeague)];
        foreach ((int index, TicketTab tab) in leagueButtons.Index())
        {
            tab.Object.FindObject("Text")!.Get<Label>()!.Text = tabs[index].Title;
            tab.Object.Active = index == (int)p.type || tabs[index].IsOffered;
            tab.SetQuietly(index == (int)p.type);
            tab.Interactable = index != (int)p.type;
        }
        SetLeagueView(p.type);
    }

    protected override void OnClose() => Events = null;

    TicketTab Tab(TYPE type)
    {
        TicketTab tab = Tickets.Tab("", type == TYPE.GlimmerixLeague ? "star" : "i-rank", 180, 40).Named($"Tab{type}");
        tab.Transition = ControlTransition.None;
        tab.Changed += isOn =>
        {
            if (!isOn)
                return;

            SoundFx.Play(AssetControl.SOUND_SELECT);
            DoEvent((EVENT)type, tab);
        };
        return tab;
    }
}
