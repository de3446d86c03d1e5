using System.Numerics;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The lanes of the chart, and the effects on them.</summary>
public sealed partial class IngameRenderer
{
    public const string GuideSprite = "note_guide 01", GuideSpecialSprite = "gem_guide 01";

    /// <summary>The guide on the line lights up while its note moves from the first nearness to the second.</summary>
    const float GUIDE_ALPHA_START = 0.3f, GUIDE_ALPHA_LAST = 0.8f;

    /// <summary>While a long note is held, the burst of a hit starts again after this part of its clip.</summary>
    const float HoldRepeat = 0.3f;

    static readonly Vector2 wideNote = new(108, 96), narrowNote = new(64, 74);

    /// <summary>The effects of each channel.</summary>
    public LaneFx[] Lanes = [];

    /// <summary>The lines between lanes: as many as thirteen need.</summary>
    public UISprite[] Dividers = [];

    /// <summary>The light on the line while a long note is held.</summary>
    public UICache TargetBarAnimObj = null!;

    IngameView.MODE mode;

    public void SetLanes(IngameView.MODE mode)
    {
        bool isNarrow = mode == IngameView.MODE._13K;
        float width = Track.ChannelWidth * (isNarrow ? 1 : 2);
        (this.mode, noteScaleMaximum) = (mode, isNarrow ? narrowNote : wideNote);
        for (int channel = 0; channel < Lanes.Length; channel++)
            Lanes[channel].Use(mode, width, noteScaleMaximum / wideNote);

        for (int i = 0; i < Dividers.Length; i++)
        {
            float x = Track.CenterOf(0) + (i - 0.5f) * width;
            Dividers[i].Object.Active = Math.Abs(x) < Track.Edge - 1;
            Dividers[i].Along(x, Track.Nearest, Track.Farthest, 3);
        }
    }

    public void RenderNoteGuide(Note note)
    {
        if (note.PosAccel01 > 1)
            HideNoteGuide(note);
        else if (note.PosAccel01 > GUIDE_ALPHA_START)
            Lanes[note.ChannelId].ShowGuide(
                Math.Min(1, (note.PosAccel01 - GUIDE_ALPHA_START) / (GUIDE_ALPHA_LAST - GUIDE_ALPHA_START)), note.IsSpecial);
    }

    public void HideNoteGuide(Note note) => Lanes[note.ChannelId].HideGuide();

    public void RenderCoolbomb(Note note, bool isFirst)
    {
        if (note.Judge == Note.JUDGEMENT.Miss || (note.IsLongNote && !isFirst))
            return;

        Lanes[note.ChannelId].NoteCoolbomb.PlayAnimation(
            note.IsLongNote ? PlayClips.Hold.Name : note.IsSpecial ? PlayClips.StarHit.Name : PlayClips.Hit.Name);
        Disc.AnimationPlayAndShow(play: true, isRewind: true);
    }

    /// <param name="l">The lanes of the long notes that are held; -1 for none.</param>
    public void RenderLongCoolbomb(bool on, int l, int r)
    {
        TargetBarAnimObj.AnimationPlayAndShow(on, isRewind: false);
        Repeat(l);
        Repeat(r);

        void Repeat(int channel)
        {
            if (channel != IngameTouch.NoChannel && Lanes[channel].NoteCoolbomb.animation!.Playing is not { NormalizedTime: <= HoldRepeat })
                Lanes[channel].NoteCoolbomb.PlayAnimation(PlayClips.Hold.Name);
        }
    }
}
