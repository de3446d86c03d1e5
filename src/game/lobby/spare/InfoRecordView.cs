/*
 * Holds two pages of records side by side in a masked window one page wide, and slides between
 * them. Make builds both pages through MakePage and registers the two clips that move their common
 * parent. Each page's button starts Slide with its clip, and a pressed slot is raised as that
 * page's own event. Refresh fills both pages at once, whichever is in view.
 */
using System.Collections;
using System.Numerics;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A week's songs and their total on two pages that slide: the league's and the arena's.</summary>
public sealed class InfoRecordView : View
{
    /// <summary>
    /// Height kept free below the records for the totals and the button: at the default height of
    /// 588 the list gets 532.
    /// </summary>
    const float Foot = 56;
    const string MoveRight = "InfoRankingSlotMoveRight", MoveLeft = "InfoRankingSlotMoveLeft";

    /// <summary>Raised with the index of the slot.</summary>
    public enum EVENT { MusicRecord, ArenaMusicRecord }

    public sealed class Params
    {
        public string header = "", totalScoreHeader = "", arenaHeader = "", arenaTotalScoreHeader = "";
        public List<LeagueRecordView.Record> slotParams = [], arenaSlotParams = [];
        public int totalScore, arenaTotalScore;
    }

    /// <summary>
    /// The parts of one page that Refresh and the slot counts need after building.
    /// </summary>
    sealed record Page(SceneObject Root, LeagueRecordView Records, Label TotalHeader, Label Total, Button Move)
    {
        public void Show(string header, List<LeagueRecordView.Record> records, string totalHeader, int total)
        {
            Records.Refresh(new LeagueRecordView.Params { header = header, slotParams = records });
            (TotalHeader.Text, Total.Text) = (totalHeader, total.ToCommaSeparatedStringI());
        }
    }

    Page weekly = null!, arena = null!;
    ClipPlayer rankingAnimation = null!;

    public float Height => Object.Rect!.Size.Y;
    public int SlotCount => weekly.Records.recordSlots.Count;
    public int ArenaSlotCount => arena.Records.recordSlots.Count;

    /// <summary>The button that leads to the arena's page.</summary>
    public SceneObject ArenaScoreButtonBase => weekly.Move.Object;

    public static InfoRecordView Make(float width, float height = 588)
    {
        var view = new InfoRecordView();
        view.weekly = view.MakePage(width, height, EVENT.MusicRecord, "Right", MoveRight);
        view.arena = view.MakePage(width, height, EVENT.ArenaMusicRecord, "Left", MoveLeft);
        // The arena's page stands one width to the side. With a width of 400 it is at 400, and
        // moving the parent to -400 brings it to 0.
        SceneObject pages = Pieces.Box("Pages", view.weekly.Root, view.arena.Root.At(0.5f, 0.5f, width)).Sized(width, height);
        var aside = new Vector2(-width, 0);
        // The clips mirror each other, each starting where the other ends, so a change to one
        // needs the same in the other.
        view.rankingAnimation = pages.Add<ClipPlayer>()
            .Add(new Clip(MoveRight, 0.25f).Move("", (0, Vector2.Zero), (0.25f, aside)))
            .Add(new Clip(MoveLeft, 0.25f).Move("", (0, aside), (0.25f, Vector2.Zero)));
        SceneObject window = Pieces.Box("InfoRecord", pages).Sized(width, height);
        // Cuts off the page that lies outside the window.
        window.Add<RectMask>();
        return window.Add(view);
    }

    /// <summary>
    /// Null keeps what both pages already show.
    /// </summary>
    public void Refresh(Params? p)
    {
        if (p == null)
            return;

        weekly.Show(p.header, p.slotParams, p.totalScoreHeader, p.totalScore);
        arena.Show(p.arenaHeader, p.arenaSlotParams, p.arenaTotalScoreHeader, p.arenaTotalScore);
    }

    /// <summary>
    /// The move names the clip that leaves this page, so the weekly page gets MoveRight and the
    /// arena's gets MoveLeft.
    /// </summary>
    Page MakePage(float width, float height, EVENT raised, string side, string move)
    {
        var records =
            LeagueRecordView.Build(new LeagueRecordView(), width, height - Foot, LeagueRecordView.Params.WeeklySlots);
        records.On(LeagueRecordView.EVENT.Record, (int slot) => DoEvent(raised, slot));
        Label header = Text.Small(color: Palette.InkQuiet).Sized(140, 44).At(0, 0, 8);
        Label total = Text.Number(size: 26).Sized(width - 220, 44).At(1, 0, -60);
        Button button = Buttons.Round("Chevron" + side, face: Palette.Sand).Named("Button_" + side).At(1, 0, -4, 4);
        button.Clicked = () => CoroutineTaskManager.AddTask(Slide(move));
        return new Page(Pieces.Box("Page", records.At(0, 1), header, total, button).Sized(width, height), records, header, total, button);
    }

    /// <summary>
    /// Keeps the loading indicator on while the clip runs. The loop also ends if the view is
    /// destroyed midway, so Complete still follows Active.
    /// </summary>
    IEnumerator Slide(string move)
    {
        rankingAnimation.Play(move);
        LoadingIndicator.Active();
        while (this.IsAlive() && rankingAnimation.IsPlaying)
            yield return After.FrameEnd;
        LoadingIndicator.Complete();
    }
}
