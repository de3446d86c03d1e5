/*
 * Lists the gifts of a day in a single row with plus signs between them, under either a gift box
 * or a birthday scene. The template builds both scenes and the full number of tiles once, and
 * OnBuild then switches parts on or off to suit the Params and scales the row to fit. Callers use
 * Open, which adds the notice texts to the Params and reports when the popup has closed.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>All the gifts of one day, side by side; on a birthday below its cake.</summary>
public sealed class AttendanceRewardPopup : Popup<AttendanceRewardPopup.Params>
{
    /// <summary>
    /// The number of tiles that the template builds. OnBuild leaves out gifts beyond it without a
    /// message.
    /// </summary>
    const int MostItems = 8;
    const float TileSize = 100, PlusSize = 20, Gap = 8;

    public sealed record Birthday(WWWFile.DownloadPath? IconPath, string Day, string Names);

    public new sealed class Params : Popup.Params
    {
        public required List<(WWWFile.DownloadPath? Icon, int Quantity)> items;
        /// <summary>
        /// Null selects the gift box; a value selects the birthday scene and fills its lines.
        /// </summary>
        public Birthday? birthday;
    }

    public GoodsTile[] items = [];
    public SceneObject[] plus = [];
    public SceneObject row = null!, box = null!, party = null!;
    public Label celebrationMsg = null!, dayMsg = null!, nameMsg = null!, rewardNameMsg = null!;
    public RawImage birthdayIcon = null!;

    /// <summary>
    /// The result of the popup is dropped, so closed runs the same way however the player leaves
    /// it.
    /// </summary>
    public static void Open(Params p, Action closed) => ViewControl.OpenPopup<AttendanceRewardPopup>(
        AttendanceNotices.Plain.Saying(ATTENDANCE_ADDON_POP_REPLENISH_NOITEM).Into(p), (_, _) => closed());

    [ModuleInitializer]
    internal static void Register() => AddTemplate<AttendanceRewardPopup>(
        "Custom/Popup_Attendance_Reward", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);

        popup.birthdayIcon = SceneObject.WithRect("Cake").Add(new RawImage { Touchable = false });
        popup.dayMsg = Text.Small(color: Palette.Paper).Named("Day").Sized(270, 22);
        popup.nameMsg = Text.Header(color: Palette.Paper, align: TextAlign.Left).Named("Names").Sized(270, 40);
        popup.celebrationMsg = Text.Button(color: Palette.Marigold, align: TextAlign.Left).Named("Celebration").Sized(270, 30);
        popup.rewardNameMsg = Text.Small(color: Palette.Paper).Named("RewardName").Sized(270, 22);
        popup.party = Spotlight.Stage(frame.InnerWidth, 170,
            Spotlight.Light(112).MiddleAt(0, 0.5f, 120), popup.birthdayIcon.MiddleAt(0, 0.5f, 120),
            Pieces.Column("Lines", 0, popup.dayMsg, popup.nameMsg, popup.celebrationMsg, popup.rewardNameMsg)
                .Sized(270, 114).At(1, 0.5f, -20));
        // Both scenes take the same place and height at the top of the frame, and OnBuild leaves
        // just one of them active.
        frame.InsertFirst(popup.party);
        frame.InsertFirst(popup.box = Spotlight.Showing("c-gift", frame.InnerWidth, 170));

        popup.items = [.. Enumerable.Range(0, MostItems).Select(static _ => GoodsTile.Tile(TileSize))];
        // There is one plus sign for each tile to keep the pairs simple; the one behind the last
        // shown gift is hidden in OnBuild.
        popup.plus = [.. popup.items.Select(static _ => Pieces.Icon("i-plus", Palette.InkQuiet, PlusSize).Object)];
        popup.row = Pieces.Row("Gifts", Gap,
            [.. popup.items.Zip(popup.plus).SelectMany(static pair => new[] { pair.First.Object, pair.Second })]);
        frame.Insert(Pieces.Box("Place", popup.row).Sized(frame.InnerWidth, TileSize).High(TileSize));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (party.Active, box.Active) = (Shown.birthday != null, Shown.birthday == null);
        if (Shown.birthday is { } birthday)
        {
            (dayMsg.Text, nameMsg.Text) = (birthday.Day, birthday.Names);
            celebrationMsg.Text = Say(ATTENDANCE_BIRTHDAY_MESSAGE);
            rewardNameMsg.Text = Say(ATTENDANCE_BIRTHDAY_PRESENT_MESSAGE);
            birthdayIcon.ShowFitted(birthday.IconPath, new Vector2(120));
        }

        int count = Math.Min(Shown.items.Count, MostItems);
        for (int i = 0; i < MostItems; i++)
        {
            // A plus sign stands only between two gifts: with three gifts, those at index 0 and 1
            // are shown. Tiles and signs past the count are switched off explicitly, so nothing
            // from an earlier showing remains.
            plus[i].Active = i < count - 1;
            items[i].Object.Active = i < count;
            if (i < count)
                items[i].Show(Shown.items[i].Icon, Shown.items[i].Quantity);
        }

        // More than four gifts are made smaller.
        float width = Math.Max(TileSize, count * TileSize + (count - 1) * (PlusSize + 2 * Gap));
        // Each further gift adds 136: its tile of 100, a plus sign of 20 and two gaps of 8. Four
        // gifts need 508 and five need 644, so in a frame of 560 five are scaled to about 0.87.
        // The lower limit of one tile keeps the width positive for an empty list, where the sum
        // would be -36, and Math.Min keeps short rows from being enlarged.
        row.Sized(width, TileSize).Transform.LocalScale = new Vector3(Math.Min(1, party.Rect!.Size.X / width));
    }
}
