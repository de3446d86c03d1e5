using System.Numerics;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Draws the notes and the bodies of long notes. Their quads are made again in every frame.</summary>
public sealed partial class IngameRenderer
{
    /// <summary>Notes and bodies are hidden behind the disc until this part of their way.</summary>
    const float NoteCutOut = 0.5f, LineCutOut = 0.5f;

    /// <summary>The drawing order. All bodies are under all notes, and earlier events are above later ones.</summary>
    const int LineOrder = 10_000_000, NoteOrder = 20_000_000, OrderPerEvent = 100;

    /// <summary>The width of a body as a part of its note's height, and how much wider it is when it runs across the screen.</summary>
    const float LineHeightScale = 0.4f, LineWidening = 1.3f;

    /// <summary>A body has this many transparent layers around a bright core, each a unit wider than the last.</summary>
    const int LineLayers = 3;

    const float LineAlpha = 0.2f, CoreWidth = 0.14f, CoreAlpha = 0.6f;
    const float LongPointScale = 0.86f, StarNoteScale = 1.1f, LoadSize = 0.66f, ItemLv1NoteSize = 1.1f, ItemLv2NoteSize = 1.3f;

    static readonly Color darkGray = new(0.2f, 0.2f, 0.2f, 0.25f);

    public UIBatchSpriteSorter NoteBatchSorter = null!;
    public UIBatchSprite NoteBatchSprite = null!;
    public UIBatchPolySprite LineBatchPolySprite = null!;

    /// <summary>The size of a note on the line. It depends on the layout, so that no note reaches into the next lane.</summary>
    Vector2 noteScaleMaximum;

    /// <summary>The size that the player has chosen in the settings.</summary>
    public float NoteScale { get; set; } = 1;

    void ClearNotes()
    {
        NoteBatchSorter.BeginUpdate();
        NoteBatchSprite.BeginUpdate();
        LineBatchPolySprite.BeginUpdate();
    }

    void EndNotes()
    {
        BetterList<UIBatchSprite.IBatchSpritable> order = NoteBatchSorter.UpdateRenderingOrder();
        LineBatchPolySprite.EndUpdate(order);
        NoteBatchSprite.EndUpdate(order);
        NoteBatchSorter.EndUpdate();
    }

    /// <param name="tick">The tick at which the note is drawn on the line, converted to the present tempo.</param>
    public void UpdateNotePosition(Note note, float tick, float viewTopTickReal, int viewDuration)
    {
        note.Pos01 = (viewTopTickReal - tick) / viewDuration;
        note.PosCali01 = (viewTopTickReal - note.TickCali) / viewDuration;
        note.PosAccel01 = Track.Channels.ToAcceleration(note.Pos01);
        note.PosCaliAccel01 = Track.Channels.ToAcceleration(note.PosCali01);
        note.Pos2d = Track.Channels.SampleTopToBottomCen(note.ChannelId, note.PosAccel01);
        note.PosCali2d = Track.Channels.SampleTopToBottomCen(note.ChannelId, note.PosCaliAccel01);
        note.Size2d = noteScaleMaximum * note.PosAccel01 * NoteScale;
        note.RenderSize2d =
            note.Size2d * (note.IsLongMiddle ? LongPointScale : note.SpecialType == Note.SPECIAL_TYPE.Glimmerix ? StarNoteScale : 1);

        Vector2 reach = note.TouchSize2d = noteScaleMaximum * note.PosCaliAccel01 * new Vector2(1.1f, note.IsLongMiddle ? 2.5f : 2);
        note.TouchRect2d = new Rect(note.PosCali2d.X - reach.X / 2, note.PosCali2d.Y - reach.Y / 2, reach.X, reach.Y);
    }

    public void RenderNote(Note note, float beat01)
    {
        bool isHit = note.Judge is > Note.JUDGEMENT.Miss and < Note.JUDGEMENT.Max;
        if (note.Pos01 < NoteCutOut || note.PosAccel01 > (isHit ? 1 : Track.Nearest))
            return;

        int order = NoteOrder - OrderPerEvent * note.Id, frame = (int)(beat01 * (NoteArt.Frames - 0.01f));
        Vector2 size = note.RenderSize2d, gem = size with { Y = size.Y * NoteArt.GemHeight };
        if (!note.IsSpecial)
        {
            bool isLost = note.LongInfo is { IsMiss: true } && !isHit;
            RenderQuad(order, (int)NoteArt.ToneOf(mode, note.ChannelId), note.Pos2d, gem, isLost ? darkGray : Color.White);
            if (!isLost)
                RenderQuad(order + 1, (note.IsLongMiddle ? FeverFxSelected.LongNoteIndex : FeverFxSelected.NoteIndex) + frame,
                    note.Pos2d, gem, Color.White);
            return;
        }

        int level = note.GetItemLevel(), load = NoteArt.SpecialStartIndex[(int)note.SpecialType] + (level > 0 ? (int)note.ItemType : frame);
        float loadSize = size.Y * LoadSize * (level switch { 1 => ItemLv1NoteSize, 2 => ItemLv2NoteSize, _ => 1 });
        RenderQuad(order, (int)(note.SpecialType == Note.SPECIAL_TYPE.Bomb ? NoteArt.Tone.Coal : NoteArt.Tone.Pearl),
            note.Pos2d, gem, Color.White);
        RenderQuad(order + 1, load, note.Pos2d + new Vector2(0, loadSize / 6), new Vector2(loadSize), Color.White);
    }

    void RenderQuad(int order, int sprite, Vector2 place, Vector2 size, Color color)
    {
        if (!NoteBatchSprite.IsAvailablePool)
            return;

        var quad = (UIBatchSprite.DefaultSpriteCache)NoteBatchSprite.RenderSprite(order);
        quad.UpdatePosition(place, size, NoteBatchSprite.SpriteDefaultPivot);
        quad.UpdateColor(color);
        if (quad.sprIdx != sprite)
            quad.UpdateUV(NoteBatchSprite, sprite);
    }

    /// <summary>Draws a body. While held, it ends at the line under a gem; otherwise it runs out of the screen.</summary>
    public void RenderLongLine(Note note, Note next, bool isMissState)
    {
        bool isHeld = note.IsJudged && !isMissState && (next.IsJudged || !note.LongInfo!.IsReleased);
        float end = isHeld ? 1 : Track.Nearest;
        (Vector2 far, float farWidth, float farAccel) =
            next.IsView ? (next.Pos2d, next.Size2d.Y * LineHeightScale, next.PosAccel01) : (Track.Channels.TopPos, 1, 0);
        if (note.Pos01 < LineCutOut || farAccel > end)
            return;

        Vector2 near = note.Pos2d;
        float nearWidth = note.Size2d.Y * LineHeightScale;
        NoteArt.Tone tone = NoteArt.ToneOf(mode, note.LongInfo!.Start.ChannelId);
        if (note.PosAccel01 > end)
        {
            float past = (note.PosAccel01 - end) / (note.PosAccel01 - farAccel);
            near = Vector2.Lerp(near, far, past);
            nearWidth = float.Lerp(nearWidth, farWidth, past);
            if (isHeld)
                RenderQuad(NoteOrder - OrderPerEvent * note.Id, (int)tone, near,
                    noteScaleMaximum * NoteScale * new Vector2(1, NoteArt.GemHeight), Color.White);
        }

        if (far == near)
            return;

        int order = LineOrder - OrderPerEvent * note.Id;
        RenderBody(order, LineLayers, far, farWidth, near, nearWidth, isMissState ? darkGray : NoteArt.ColorOf(tone).WithAlpha(LineAlpha));
        if (!isMissState)
            RenderBody(order + 1, 2, far, farWidth * CoreWidth, near, nearWidth * CoreWidth, Color.White.WithAlpha(CoreAlpha / 2));
    }

    void RenderBody(int order, int layers, Vector2 far, float farWidth, Vector2 near, float nearWidth, Color color)
    {
        if (!LineBatchPolySprite.IsAvailablePool)
            return;

        var body = (UIBatchPolySprite.PolyCache)LineBatchPolySprite.RenderSprite(order);
        Vector2 along = Vector2.Normalize(far - near), across = new Vector2(along.Y * NoteScale * LineWidening, -along.X) / 2;
        for (int layer = 0; layer < layers; layer++)
        {
            Vector2 wider = new(layer, 0), atFar = across * farWidth + wider, atNear = across * nearWidth + wider;
            (body.pos[4 * layer], body.pos[4 * layer + 1]) = (far + atFar, far - atFar);
            (body.pos[4 * layer + 2], body.pos[4 * layer + 3]) = (near - atNear, near + atNear);
        }

        body.Show(LineBatchPolySprite, 0, layers, color);
    }
}
