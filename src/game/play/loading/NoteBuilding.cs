/*
 * Reads a chart and fills the play's shared IngameLoadingDatas, which each step takes from the one
 * before. The order matters: OpenChart, OpenClock and ReserveNotes, then BuildNotes, and then
 * LinkRuns and SetSpecialNote, which need the built notes. BuildNotes and LinkRuns are iterators,
 * so they do nothing until enumerated and must be run to their end. DealCards is independent of
 * the chart.
 */
using Glimmerix.Session;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Turns a chart's file into the notes of a play. Long work is divided into steps, each of which reports its progress.</summary>
public static class NoteBuilding
{
    const int ViewEventCapacity = 256, NotesPerFrame = 20, LinksPerFrame = 10;

    /// <exception cref="InvalidOperationException">The chart is missing or faulty.</exception>
    public static void OpenChart(this IngameLoadingDatas datas, string uri) => (datas.LoadedContext = new SeqContext()).OpenFromUri(uri);

    /// <summary>
    /// Needs the context from OpenChart.
    /// </summary>
    public static void OpenClock(this IngameLoadingDatas datas) =>
        (datas.LoadedSequencer = new SeqSequencer()).Open(datas.LoadedContext!, 0, ViewEventCapacity);

    public static void ReserveNotes(this IngameLoadingDatas datas)
    {
        (datas.LoadedPlayNoteCount, datas.NoteScale) = (0, GameControl.NoteScale);
        datas.LoadedSequenceInfo = datas.LoadedContext!.Info!;
        datas.LoadedTempo = datas.LoadedContext.GetTempo(0)!;
        // An empty chart has a count of 0, but the arrays still get room for one element.
        int count = datas.LoadedSequenceInfo.eventCount, room = Math.Max(1, count);
        // Has its full count from the start, because BuildNotes writes each note at its event's id
        // instead of adding it.
        datas.LoadedNotes = new FastArray<Note>(room, count);
        datas.LoadedSingleNotes = new FastArray<Note>(room);
        datas.LoadedBottomNotes = new CachedList<Note>(room);
        datas.LoadedLongNotes = new CachedList<LongNoteInfo>(Math.Max(4, count / 2));
    }

    public static IEnumerable<float> BuildNotes(this IngameLoadingDatas datas)
    {
        IngameView.MODE mode = Lanes.ModeOf(datas.LoadedSequenceInfo.type);
        float noteSyncSec = IngameView.NoteSyncSec;
        float calibrationSec = IngameView.CalibrationSec;
        int count = datas.LoadedNotes!.Count;
        for (int id = 0; id < count; id++)
        {
            Native.SEQEvent raw = datas.LoadedContext!.GetEvent(id)!;
            Note note = datas.LoadedNotes[id] =
                new Note(datas.LoadedContext, raw, mode.HasLane(raw.channelId), noteSyncSec, calibrationSec);
            if (note.IsPlayNote)
                datas.LoadedPlayNoteCount++;
            // Kept apart as the pool from which SetSpecialNote draws.
            if (note.NoteType == Note.NOTE_TYPE.Default)
                datas.LoadedSingleNotes!.Add(note);
            // Reports at ids 0, 20, 40 and so on: 50 events give 0, 0.4 and 0.8. The end of the
            // enumeration, not a value of 1, marks completion.
            if (id % NotesPerFrame == 0)
                yield return (float)id / count;
        }
    }

    /// <summary>Makes this many single notes special, chosen at random, or all if there are fewer.</summary>
    public static void SetSpecialNote(this IngameLoadingDatas datas, Note.SPECIAL_TYPE specialType, int max)
    {
        // Sorting by random keys shuffles the pool, so no entry is drawn twice.
        foreach (Note note in datas.LoadedSingleNotes!.OrderBy(static _ => Random.Shared.Next()).Take(max))
            note.SetSpecial(specialType);
    }

    public static IEnumerable<float> LinkRuns(this IngameLoadingDatas datas)
    {
        FastArray<Note> notes = datas.LoadedNotes!;
        for (int id = 0; id < notes.Count; id++)
        {
            // Create gets the whole array, so every note must be built before the first run is
            // linked.
            if (notes[id].IsLongStart)
                LongNoteInfo.Create(notes[id], notes);
            if (id % LinksPerFrame == 0)
                yield return (float)id / notes.Count;
        }
    }

    /// <summary>Puts the members in a random order, and finds their slots in the atlas.</summary>
    public static void DealCards(this IngameLoadingDatas datas, int count, UIAtlas cards)
    {
        for (int member = 0; member < count; member++)
        {
            datas.LoadedCardRandomList.Add(member);
            datas.LoadedCardAtlasSprites.Add(Slot(CardAtlas.CardSlot(member)));
            datas.LoadedTierAtlasSprites.Add(Slot(CardAtlas.FrameSlot(member)));
            datas.LoadedSignatureAtlasSprites.Add(Slot(CardAtlas.SignatureSlot(member)));
        }

        // Only the numbers are shuffled. The sprite lists stay in member order, so each number
        // still leads to its member's three sprites.
        datas.LoadedCardRandomList.Shuffle();

        // Gives null if the atlas has no sprite of that name, and the null is added too, which
        // keeps the lists aligned.
        UIAtlas.Sprite? Slot(string name) => cards.spriteList.Find(sprite => sprite.name == name);
    }
}
