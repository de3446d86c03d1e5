using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Session;

namespace Glimmerix.Settings;

/// <summary>
/// An endless lane of notes, each of which ticks at a fixed place of the lane. The mark that the player sees stays where it is, while each
/// step of delay shifts the lane to the right. So a note ticks before it reaches the mark.
/// </summary>
public sealed class BluetoothSyncView : View, IEachFrame
{
    /// <summary>The place where the notes tick, from the lane's middle.</summary>
    public const float TriggerX = -130;

    const float NOTE_START_TRANSFORM_X = -27, NOTE_PADDING = 194, MOVE_SPEED = 0.065f, StepWidth = 9;
    const float START_STAY_UPDATE = 1, LOOP_LIMIT_MOVE = 13.29f, LOOP_START_MOVE = 3.34f;
    const int INIT_COUNT = 15, NotesInLoop = 10;

    static readonly Vector2 startTransform = Vector2.Zero, endTransform = new(-3000, 0);

    public required Func<SceneObject> note;
    public required RectTransform contents;

    readonly List<SceneObject> active = [];
    float move;
    int ticked;

    /// <summary>Whether the notes move and tick.</summary>
    public bool IsBluetoothSettingSound { get; set; }

    /// <summary>How often it has ticked.</summary>
    public int Ticks { get; private set; }

    protected override void FirstFrame() => Init(INIT_COUNT);

    public void Init(int index)
    {
        for (int i = 0; i < index; i++)
        {
            active.Add(Templates.Make(note, contents));
            active[^1].Rect!.AnchoredPosition = new Vector2(NOTE_START_TRANSFORM_X + NOTE_PADDING * i, 0);
        }

        // Rounded, or 0.35 in single precision would be a step short.
        Shift((int)MathF.Round(GameControl.BluetoothEarphonesDelayTime * 100) / 5);
    }

    public void Shift(int steps) => Object.Rect!.AnchoredPosition += new Vector2(steps * StepWidth, 0);

    public void EachFrame()
    {
        if (!IsBluetoothSettingSound)
            return;

        move += Clock.Delta;
        contents.AnchoredPosition = Vector2.Lerp(startTransform, endTransform, Math.Clamp((move - START_STAY_UPDATE) * MOVE_SPEED, 0, 1));

        int past = (int)MathF.Floor((TriggerX - contents.AnchoredPosition.X - NOTE_START_TRANSFORM_X) / NOTE_PADDING) + 1;
        if (past > ticked)
        {
            (ticked, Ticks) = (past, Ticks + 1);
            SoundFx.playBluetoothSync(AssetControl.SOUND_BLUETOOTH_SYNC, 0.7f);
        }

        if (move >= LOOP_LIMIT_MOVE)
            (move, ticked) = (LOOP_START_MOVE, ticked - NotesInLoop);
    }
}
