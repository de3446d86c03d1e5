using System.Numerics;
using Glimmerix.Battle;
using Glimmerix.Net;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.Note;

namespace Glimmerix.Play;

/// <summary>
/// The effects of a battle's items. The player's own fall as notes. The opponent's change the notes' speed or visibility, or make bombs.
/// </summary>
public sealed partial class IngameView
{
    const float addSpeedChangeSpeed = 2, changeFadeSpeed = 2;

    /// <summary>How far a full fade moves the window through which notes are seen, and how wide its soft edges are.</summary>
    const float FadeTravel = 265, FadeSoftness = 100;

    static readonly Vector4 fadeClipRangeAdder = new(0, -145, 0, -300);

    // For each item level, the values to which "out" and "in" fade.
    static readonly Vector2 changeFadeRangeLv0 = new(1.08f, -0.66f), changeFadeRangeLv1 = new(1.15f, -0.82f);

    /// <summary>Null except in battles.</summary>
    public IngameMusicBattleItemCycle? musicBattleItemCycle;

    public UIButtonCode? ShieldButton;

    /// <summary>The panel of the notes.</summary>
    public UIPanel fadeinoutPannel = null!;

    // For each item level, how many seconds "down" and "up" add to the time that a note is visible.
    Vector2 addSpeedRangeLv0 = new(4.3f, -1.3f), addSpeedRangeLv1 = new(4.5f, -1.5f);
    Vector4 fadeDefaultClipRange;
    float addSpeed, fadeValue, lastNoteSecond;
    bool isLastNoteTold;

    /// <summary>The opponent's items that have an effect now.</summary>
    public LANE_EFFECT SpecialEffectSpeed { get; set; } = LANE_EFFECT.NONE;

    public LANE_EFFECT SpecialEffectFade { get; set; } = LANE_EFFECT.NONE;

    static IngameMusicBattleProtocolControl? Protocol => IsBattle ? IngameMusicBattleProtocolControl.Instance : null;

    void SetUpBattle()
    {
        if (!IsBattle)
            return;

        Protocol?.Init();
        fadeDefaultClipRange = fadeinoutPannel.clipRange;
        if (musicBattleItemCycle is { View: var items })
            Renderer.UseTopScore(items.TopScoreBase, items.TopScore);
        lastNoteSecond = Notes.Where(static note => note.ChannelId < TRACK_MAX_NUM).Select(static note => note.Sec).DefaultIfEmpty().Max();
        EnableRaveAndGauge = EnableRaveFx = EnableRaveParticle = false;
        addSpeedRangeLv0 =
            Configured(MusicBattleCommonCodes.ITEM_SPEED_RANGE_DOWN_LV1, MusicBattleCommonCodes.ITEM_SPEED_RANGE_UP_LV1, addSpeedRangeLv0);
        addSpeedRangeLv1 =
            Configured(MusicBattleCommonCodes.ITEM_SPEED_RANGE_DOWN_LV2, MusicBattleCommonCodes.ITEM_SPEED_RANGE_UP_LV2, addSpeedRangeLv1);

        static Vector2 Configured(MusicBattleCommonCodes down, MusicBattleCommonCodes up, Vector2 otherwise) =>
            new(MusicBattleCommonControl.GetFloat(down, otherwise.X), MusicBattleCommonControl.GetFloat(up, otherwise.Y));
    }

    void TellLastNote()
    {
        if (isLastNoteTold || secPrev < lastNoteSecond)
            return;

        isLastNoteTold = true;
        Protocol?.OnGameEnd();
    }

    void UpdateSpecialEffect()
    {
        Vector2 speeds = musicBattleItemCycle is { ItemSpeedLevel: not 0 } ? addSpeedRangeLv1 : addSpeedRangeLv0;
        Vector2 fades = musicBattleItemCycle is { ItemFadeLevel: not 0 } ? changeFadeRangeLv1 : changeFadeRangeLv0;
        float speed = SpecialEffectSpeed switch { LANE_EFFECT.SPEED_DOWN => speeds.X, LANE_EFFECT.SPEED_UP => speeds.Y, _ => 0 };
        float fade = SpecialEffectFade switch { LANE_EFFECT.FADE_OUT => fades.X, LANE_EFFECT.FADE_IN => fades.Y, _ => 0 };
        addSpeed = SetValueChaise(addSpeed, speed, addSpeedChangeSpeed);
        fadeValue = SetValueChaise(fadeValue, fade, changeFadeSpeed);
        SetFade(fadeValue);
    }

    static float SetValueChaise(float value, float target, float speed) => value + (target - value) * Math.Clamp(Clock.Delta * speed, 0, 1);

    /// <summary>Hides a part of the notes' way. Above 0 they disappear before the line, below 0 they appear late.</summary>
    void SetFade(float fadeLine)
    {
        fadeinoutPannel.clipRange =
            fadeDefaultClipRange + new Vector4(0, FadeTravel * fadeLine, 0, 0) + Math.Clamp(fadeLine, 0, 1) * fadeClipRangeAdder;
        fadeinoutPannel.clipSoftness = new Vector2(0, FadeSoftness);
        fadeinoutPannel.clipping = UIDrawCall.Clipping.SoftClip;
    }

    /// <summary>Turns the first single note that is at least this far ahead into an item.</summary>
    public void AddToItemNote(float afterSec, SPECIAL_TYPE specialType, ITEM_TYPE itemType)
    {
        foreach (Note note in Notes)
        {
            if (note.NoteType != NOTE_TYPE.Default || note.Sec < secPrev + afterSec)
                continue;

            (note.SpecialType, note.ItemType) = (specialType, itemType);
            return;
        }
    }

    /// <summary>Turns about half of the ordinary single notes within some seconds into bombs.</summary>
    public void SetNewSpecialBombNote(float afterSec, float duringSec)
    {
        float from = secPrev + afterSec;
        foreach (Note note in Notes)
            if (note is { NoteType: NOTE_TYPE.Default, IsSpecial: false } && note.Sec >= from
                && note.Sec <= from + duringSec && Random.Shared.Next(2) == 0)
                note.SetSpecial(SPECIAL_TYPE.Bomb);
    }

    public void RemoveItemNote(SPECIAL_TYPE type)
    {
        foreach (Note note in Notes)
            if (note.NoteType == NOTE_TYPE.Default && note.SpecialType == type)
                note.SetSpecial(SPECIAL_TYPE.CollectEvent);
    }

    public void OnBtnMusicBattleShield() => Protocol?.OnPlayerShieldUse();

    void OnGetItemGauge(JUDGEMENT judge) => musicBattleItemCycle?.SetJudgementNote(judge);

    void SetNoteJudgeInfoForServer(Note note)
    {
        if (!IsBattle)
            return;

        if (TouchTrackInfo[note.ChannelId].Touch is { } touch)
        {
            note.PosX = touch.Pos.X;
            note.PosY = touch.Pos.Y;
            note.TouchID = touch.Id;
            note.Distance = Math.Abs(Track.CenterOf(note.ChannelId) - touch.Pos.X);
        }
        note.CardIndex = CardFrontIndex;
        note.SendMusicBattleNoteInfo();
    }
}
