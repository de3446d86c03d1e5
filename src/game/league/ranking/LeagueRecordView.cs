/*
 * Builds a column of song slots and fills it from a list of records. Build creates the objects
 * once, and Refresh then only changes their texts, covers and visibility. Slots and records are
 * matched by position, and the same index goes out with the event when a slot is pressed. Opening
 * the song is left to whoever handles that event, for which GoTo is at hand.
 */
using Glimmerix.Music;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The songs of a league week. A touch leads to the song.</summary>
public class LeagueRecordView : View
{
    const float HeaderHeight = 26, Gap = 4;

    /// <summary>Raised with the slot's index.</summary>
    public enum EVENT { Record }

    /// <param name="albumPath">Null for an empty slot.</param>
    /// <param name="noTitle">Only an empty slot has it, beside its name.</param>
    public sealed record Record(WWWFile.DownloadPath? albumPath, string noTitle, string name, int score)
    {
        /// <summary>
        /// A record counts only if the song is known, has a name and its score isn't -1. A score of
        /// 0 is therefore a real result, while -1 gives the empty record, whose null album path
        /// Refresh goes by.
        /// </summary>
        public static Record Of(MusicControl.Data? song, int score) => song is { MusicName.Length: > 0 } && score != -1
            ? new(song.AlbumImagePath, "", song.MusicName, score)
            : new(albumPath: null, Say(LocaleCodes.WEEKLY_LEAGUE_NO_SCORE_TEXT),
                Say(LocaleCodes.INFO_POP_TEXT_NO_RECORD), 0);
    }

    public class Params
    {
        public const int WeeklySlots = 5;

        public string header = "";
        public List<Record> slotParams = [];

        /// <summary>The five best songs of a member of the weekly league. Without a member all slots are empty.</summary>
        public static Params Of(Ranked? member, int slots = WeeklySlots) => new()
        {
            header = Say(LocaleCodes.WEEKLY_LEAGUE_TOP_5),
            slotParams = [.. Enumerable.Range(0, slots)
                .Select(slot => Record.Of(SongOf(member, slot), member?.GetRecordScore(slot) ?? -1))],
        };

        /// <summary>
        /// Without a member, or with a negative code, the pattern fails and no song is looked up.
        /// </summary>
        static MusicControl.Data? SongOf(Ranked? member, int slot) =>
            member?.GetRecordMusic(slot) is >= 0 and var code ? MusicControl.GetData(code) : null;
    }

    /// <summary>
    /// The arrow is null if the slots were built with leads off, and Refresh takes that as the sign
    /// that a slot can't be pressed.
    /// </summary>
    public sealed record Slot(Button button, RawImage album, Label name, Label score, SceneObject? arrow, Label noTitle,
        SceneObject objDisable, SceneObject objEnable);

    public Label recordSlotHeader = null!;
    /// <summary>
    /// In slot order from the top. MakeSlot appends to it, so building the same view twice would
    /// leave it with double entries.
    /// </summary>
    public List<Slot> recordSlots = [];

    /// <summary>The header, and the slots one below the other.</summary>
    /// <param name="start">Room that is left before each album.</param>
    /// <param name="leads">Whether a touch on a slot leads to its song.</param>
    public static T Build<T>(T view, float width, float height, int slots, float start = 0, bool leads = true) where T : LeagueRecordView
    {
        view.recordSlotHeader = Text.Small(color: Palette.InkQuiet).Named("Header").Sized(width - 8, 20).At(0, 1, 4);
        SceneObject made = Box("Records", view.recordSlotHeader).Sized(width, height);
        // Gap is added because the last slot needs none below it. With a height of 282 and 5 slots
        // the pitch is (282 - 26 + 4) / 5 = 52, each slot is 48 high, and the last one ends at 26
        // + 4 * 52 + 48 = 282.
        for (int slot = 0; slot < slots; slot++)
            made.With(view.MakeSlot(slot, width, (height - HeaderHeight + Gap) / slots, start, leads));
        return made.Add(view);
    }

    SceneObject MakeSlot(int slot, float width, float pitch, float start, bool leads)
    {
        // The end is the room kept at the right: 30 if the arrow stands there, else 14. Score,
        // name and noTitle are all placed from it.
        float high = pitch - Gap, cover = high - 8, end = leads ? 30 : 14;
        (Image ground, RawImage album) = Albums.Cover(cover);
        SceneObject filled = Shape("Filled", Shapes.Ticket(Bite.Small), Palette.PaperInset).Filling()
            .Object.With(ground.At(0, 0.5f, start + 10));
        SceneObject empty = Shape("Empty", Shapes.TicketRing(Bite.Small), Palette.PaperEmpty).Filling().Object
            .With(Icon("i-play", Palette.SandLip, 18).MiddleAt(0, 0.5f, start + 10 + cover / 2));
        // Starts 10 after the cover and stops 4 before the score, which is 80 wide.
        Label name = Text.Small().Named("Name").AsName().Filling(start + cover + 20, 0, end + 84);
        Label score = Text.Number(size: 14).Named("Score").Sized(80, 22).At(1, 0.5f, -end);
        Label noTitle = Text.Caption(align: TextAlign.Right).Named("NoTitle").Sized(88, high).At(1, 0.5f, -end - 30);
        SceneObject row = Box($"Slot{slot}", filled, empty, name, score, noTitle).Sized(width, high)
            .At(0, 1, 0, -HeaderHeight - slot * pitch);
        Image? arrow = leads ? Icon("i-back", Palette.InkQuiet, 16).MiddleAt(1, 0.5f, -17) : null;
        // The arrow must be in the row before it is turned, since Find looks for it by name among
        // the row's children.
        if (arrow != null)
            row.With(arrow).Transform.Find(arrow.Object.Name)!.LocalAngle = 180;
        Button button = LeaguePieces.Pressable(row);
        // The slot is this call's own parameter, so each button keeps its own index.
        button.Clicked = () => DoEvent(EVENT.Record, slot);
        recordSlots.Add(new Slot(button, album, name, score, arrow?.Object, noTitle, empty, filled));
        return row;
    }

    public void Refresh(Params? p)
    {
        // Null leaves the slots as they are; it doesn't clear them.
        if (p == null)
            return;

        recordSlotHeader.Text = p.header;
        // Zip stops at the shorter list, so slots beyond the last record keep their earlier
        // content. Pass as many records as there are slots.
        foreach ((Slot slot, Record record) in recordSlots.Zip(p.slotParams))
        {
            bool isFilled = record.albumPath != null;
            slot.button.Interactable = isFilled && slot.arrow != null;
            slot.objEnable.Active = isFilled;
            slot.objDisable.Active = !isFilled;
            slot.arrow?.Active = isFilled;
            (slot.name.Text, slot.noTitle.Text) = (record.name, record.noTitle);
            // A filled slot with a score of 0 shows 0; the dash is only for an empty one.
            slot.score.Text = isFilled ? record.score.ToCommaSeparatedStringI() : "-";
            if (isFilled)
                URLsControl.SetCdnTexture(slot.album, record.albumPath, autoEnabled: true);
        }
        OnRefresh(p);
    }

    /// <summary>Opens the song selection on this song.</summary>
    internal static void GoTo(short song) => UriExecuteControl.OpenUri($"gx://selectmusic?music={song}", external: false);

    /// <summary>
    /// Called after the slots are filled, so a subclass can adjust the finished rows. It isn't
    /// called for null.
    /// </summary>
    protected virtual void OnRefresh(Params p) { }
}
