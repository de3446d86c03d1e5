/*
 * Provides the rewards of the monthly challenge: the text that sets the songs reached against the
 * total, the loading of the tiers, and a list view that popups can embed. LoadTiers updates the
 * tier list and preloads the icons; MyRecordRewardList.Make then builds an empty list, and Show
 * fills it with a row for each tier. The tiers and the player's count are read from
 * MyRecordControl and RecordControl at each Show, so the view keeps no copy of them.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Shows the tiers of the monthly challenge in a popup of their own.</summary>
public static partial class MyRecordRewardAssist
{
    /// <summary>A hidden song is among the songs to reach only once the player has reached its target.</summary>
    internal static string AchievementValue => LocaleText.Fill(
        RECORD_ACHIEVEMENT_FORM, RecordControl.AchievementMusicCount,
        MusicControl.MusicCount + MusicControl.Map.Values.Count(static song => song.IsHidden && song.IsAchievement));

    internal static void LoadTiers(Action then)
    {
        // The update comes first because the icons to preload are gathered from the list it
        // prepares. The callback goes to the preload, so it runs after both steps.
        MyRecordControl.UpdateDisplayList();
        AssetControl.PreloadBusy(
            [.. MyRecordControl.CurrentRecordList.SelectMany(static tier => tier.Rewards, static (_, item) => item.Icon)], then);
    }
}

public sealed class MyRecordRewardInfoPopup : Popup
{
    /// <summary>
    /// Set by the template, which has to run before OnBuild fills the list.
    /// </summary>
    public MyRecordRewardList list = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MyRecordRewardInfoPopup>(
        "Custom/Popup_MyRecord_RewardInfo", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.list = MyRecordRewardList.Make(frame.InnerWidth, 300);
        popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: false);
        frame.Insert(popup.list.Object.High(300));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        list.Show(marksReached: false);
    }
}

/// <summary>The tiers of the monthly challenge, the highest first, each with its rewards.</summary>
public sealed class MyRecordRewardList : View
{
    const float RowHeight = 64, Top = 36, TitleWidth = 150, ItemWidth = 112;
    const int MostItems = 5;

    public required Label rewardInfoTxt;
    public required TileGrid rows;

    public static MyRecordRewardList Make(float width, float height)
    {
        Label hint = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Sized(width, Top).At(0.5f, 1);
        // The grid starts 36 below the top, under the hint, and gets the remaining height: of 300
        // it keeps 264, a little over four rows of 64.
        TileGrid rows = TileGrid.Make(() => Row(width), new Vector2(width, RowHeight), width, height - Top).At(0.5f, 1, 0, -Top);
        return Pieces.Box("Rewards", hint, rows).Sized(width, height).Add(new MyRecordRewardList { rewardInfoTxt = hint, rows = rows });

        static SceneObject Row(float width)
        {
            SceneObject items = Pieces.Row("Items", 0).Filling(TitleWidth + 20, 0, 12);
            items.Get<Row>()!.Align = new Vector2(1, 0.5f);
            // Each row gets its five tiles up front, and Show switches off those it doesn't need.
            // MostItems is therefore the limit of rewards a row can display.
            for (int i = 0; i < MostItems; i++)
                items.With(GoodsTile.Inline(ItemWidth));

            Label title = Text.Row().Named("Title").Sized(TitleWidth, RowHeight - 8).At(0, 0.5f, 20);
            return Tickets.Tile("Tier", width, RowHeight, title, items);
        }
    }

    /// <param name="marksReached">Whether to highlight the tier of this month's count.</param>
    public void Show(bool marksReached)
    {
        rewardInfoTxt.Text = Say(MY_RECORD_REWARD_TEXT);
        List<MyRecordControl.Data> tiers = MyRecordControl.CurrentRecordList;
        // Reading the count can trigger a recount when the month has changed, so it is read once
        // and all rows compare against the same number.
        int count = RecordControl.AchievementMusicCount;
        rows.Fill(tiers.Count, (index, row) =>
        {
            // Turns the order round, so that the last tier comes first: with four tiers, row 0
            // takes tiers[3] and row 3 takes tiers[0].
            MyRecordControl.Data tier = tiers[^(index + 1)];
            row.FindComponent<Label>("Title")!.Text = tier.QualifyingText;
            // Both bounds are inclusive, so a tier from 10 to 19 is highlighted at 10 and at 19.
            if (marksReached && tier.ClearMusicMin <= count && count <= tier.ClearMusicMax)
                row.Get<Image>()!.Color = Palette.Marigold;

            foreach ((int place, GoodsTile item) in row.GetAllInTree<GoodsTile>().Index())
            {
                // Guards the lookup below: with two rewards, tiles 0 and 1 are filled, and tiles 2
                // to 4 are hidden without touching the list.
                item.Object.Active = place < tier.Rewards.Count;
                if (item.Object.Active)
                    item.Show(tier.Rewards[place].Icon, tier.Rewards[place].Quantity);
            }
        });
    }
}
