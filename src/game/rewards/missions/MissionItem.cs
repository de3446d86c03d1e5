/*
 * Draws one mission and can be filled again for another. Build lays out the parts and makes one
 * box for each status, WakeUp connects the buttons once, and Refresh writes what the row shows
 * from a Params. A press goes back to the owner through the callback of the latest Params, so the
 * row itself neither opens links nor claims rewards.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>A row for any mission: what to do, the progress, the reward, and a button.</summary>
public sealed class MissionItem : View
{
    public const float Height = 84;

    const float ButtonWidth = 124, RewardWidth = 176, Edge = 20;

    static readonly Color claimable = Color.Parse("FFE9B0");

    /// <summary>The buttons that can be pressed.</summary>
    public enum STATUS { Go, Receipt }

    public sealed class Params
    {
        public string title = "", detail = "", itemName = "";
        public long progress, max;
        public WWWFile.DownloadPath? iconPath;
        public int itemValue;
        public MISSION_RESULT_TPYE status;

        /// <summary>Whether the button leads to the place where the mission is done.</summary>
        public bool hasLink;

        /// <summary>Shown below the lock of a locked mission.</summary>
        public string lockText = "";
        public Action<STATUS>? clickedCallback;
    }

    public required Image ground;
    public required CanvasGroup innerGroup;
    public required FlowTitle title, detail;
    public required FillBar sliderProgress;
    public required Label txtProgress, itemName, itemValue, lockText;
    public required GoodsTile itemIcon;

    /// <summary>The objects for each <see cref="MISSION_RESULT_TPYE"/>.</summary>
    public required SceneObject[] statusObject;
    public required ButtonCache btnGo, btnNotYet, btnReceipt;

    /// <summary>
    /// Replaced by each Refresh. The handlers from WakeUp read it at the moment of the press, so
    /// they reach the callback of the mission that is shown now.
    /// </summary>
    Action<STATUS>? clickedCallback;

    public static MissionItem Build(float width)
    {
        // For a width of 780, the texts get 780 - 124 - 176 - 40 - 20 = 420, and the reward begins
        // at 20 + 420 + 12 = 452.
        float textWidth = width - ButtonWidth - RewardWidth - 2 * Edge - 20, reward = Edge + textWidth + 12;
        FlowTitle title = Widgets.Title(textWidth, 26, Text.Row()).At(0, 1, Edge, -6);
        FlowTitle detail = Widgets.Title(textWidth, 22, Text.Small(color: Palette.InkQuiet)).Named("Detail").At(0, 1, Edge, -32);
        // The bar is 104 narrower than the texts and the count takes 96 at their right end, which
        // leaves a gap of 8.
        FillBar bar = Bars.Progress(textWidth - 104, 10).At(0, 0, Edge, 13);
        Label count = Text.Number(size: 14, color: Palette.InkQuiet, align: TextAlign.Left)
            .Named("Progress").Sized(96, 20).At(0, 0, Edge + textWidth - 96, 8);

        GoodsTile icon = GoodsTile.Inline(48, 48).At(0, 0.5f, reward);
        Label name = Text.Caption().Named("ItemName").Sized(RewardWidth - 60, 32).At(0, 0, reward + 54, 6);
        Label value = Text.Number(size: 20, align: TextAlign.Left).Named("ItemValue").Sized(RewardWidth - 60, 28)
            .At(0, 1, reward + 54, -16);
        // The boxes for the status stay outside of this one, so that Refresh can fade the contents
        // of a completed mission without fading its check mark.
        SceneObject inner = Pieces.Box("Inner", title, detail, bar, count, icon, name, value).Filling();

        ButtonCache go = Button("BtnGo", ButtonLook.Secondary), notYet = Button("BtnNotYet", ButtonLook.Quiet);
        ButtonCache take = Button("BtnReceipt", ButtonLook.Primary);
        Label lockText = Text.Caption(align: TextAlign.Center).Named("LockText").Sized(ButtonWidth + 2 * Edge - 8, 34);
        // The place in this array is the number of the status, because Refresh compares the two.
        // The order has to follow MISSION_RESULT_TPYE.
        SceneObject[] states =
        [
            Pieces.Box("Progress", go.gameObject!, notYet.gameObject!), take.gameObject!,
            Pieces.Row("Complete", 4, Pieces.Icon("i-check", Palette.Good), Done()).Sized(ButtonWidth, 44),
            Pieces.Box("Lock", Pieces.Icon("i-lock", Palette.InkQuiet, 28).MiddleAt(0.5f, 0.5f, 0, 18),
                lockText.MiddleAt(0.5f, 0.5f, 0, -16)),
        ];
        SceneObject row =
            Tickets.Tile("Mission", width, Height, inner, Pieces.Box("States", states).MiddleAt(1, 0.5f, -Edge - ButtonWidth / 2, 2));
        return row.Add(new MissionItem
        {
            ground = row.Get<Image>()!, innerGroup = inner.Add<CanvasGroup>(), title = title,
            detail = detail, sliderProgress = bar, txtProgress = count,
            itemIcon = icon, itemName = name, itemValue = value, lockText = lockText,
            statusObject = states, btnGo = go, btnNotYet = notYet, btnReceipt = take,
        });

        static ButtonCache Button(string name, ButtonLook look) =>
            new(Buttons.Make(look, width: ButtonWidth, height: 44).Named(name).Object);
        static Label Done() => Text.Small(Say(LocaleCodes.MISSION_COMPLETE), Palette.Good, TextAlign.Center).Sized(64, 44);
    }

    protected override void WakeUp()
    {
        Bind(btnGo, LocaleCodes.MISSION_GO, STATUS.Go);
        // Reports Go like the button above, so the callback can't tell the two apart. The owner
        // has to know whether the mission has a link.
        Bind(btnNotYet, LocaleCodes.MISSION_INCOMPLETE, STATUS.Go);
        Bind(btnReceipt, LocaleCodes.MISSION_RECEIVE, STATUS.Receipt);

        void Bind(ButtonCache button, int text, STATUS pressed)
        {
            button.Text = Say(text);
            button.button!.Clicked += () =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                clickedCallback?.Invoke(pressed);
            };
        }
    }

    public void Refresh(Params p)
    {
        clickedCallback = p.clickedCallback;
        title.SetText(p.title);
        detail.SetText(p.detail);
        lockText.Text = p.lockText;
        // The cast comes before the division, so 3 of 4 gives 0.75 and not 0. A maximum of 0 gives
        // an empty bar instead of a division by zero.
        sliderProgress.Part = p.max > 0 ? (float)p.progress / p.max : 0;
        txtProgress.Text = $"{p.progress.ToCommaSeparatedStringL()}/{p.max.ToCommaSeparatedStringL()}";
        // A quantity of 0 hides the amount in the tile, since this row has its own label for it.
        itemIcon.Show(p.iconPath, 0);
        (itemName.Text, itemValue.Text) = (p.itemName, p.itemValue.ToCommaSeparatedStringI());

        // One box is active at a time. A status outside of the array would hide them all.
        for (int i = 0; i < statusObject.Length; i++)
            statusObject[i].Active = i == (int)p.status;
        // Both buttons are in the first box, so this choice is visible only while that box is
        // active.
        btnGo.SetActive(p.hasLink);
        btnNotYet.SetActive(!p.hasLink);
        // Colour and alpha are set for every status, also the plain ones. Otherwise a row that is
        // filled again would keep the look of its former mission.
        ground.Color = p.status == MISSION_RESULT_TPYE.ActiveReward ? claimable : Palette.PaperInset;
        innerGroup.Alpha = p.status == MISSION_RESULT_TPYE.Complete ? 0.3f : 1;
    }
}
