using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Shows how headphones are spent on a play.</summary>
public sealed partial class TopView
{
    const int ANIM_COUNT = 0, ANIM_MINUS = 1, MaxHeadphones = 99_999;

    // The wait ends with the animation, but every wait needs a length.
    const float Endless = 100_000_000;

    public UICache? effectBase, minusBase;
    public Label? minusText;

    /// <summary>Has two clips: one points out the headphones, the other shows how many are spent.</summary>
    public ClipPlayer? headphoneAnim;

    /// <summary>Nothing can be touched meanwhile.</summary>
    public void PlayConsumeTicket(int count, int minus, Action? callback)
    {
        count = Math.Min(count, MaxHeadphones);
        Play(ANIM_COUNT, () =>
        {
            Write(minusText, $"-{minus}");
            Write(headphone, StringExtension.ToCommaSeparatedStringI(count - minus, 3));
            Play(ANIM_MINUS, callback);
        });
    }

    void Play(int clip, Action? then)
    {
        if (headphoneAnim.IsAlive() && clip < headphoneAnim.States.Count)
        {
            headphoneAnim.Clip = headphoneAnim.States[clip].Clip;
            headphoneAnim.ForcePlay(rewind: true);
        }

        Wait.ActiveWithProgress(Endless, isUsingLock: true, wait =>
        {
            if (headphoneAnim.Live() is { IsPlaying: true })
                return;

            Wait.Stop(wait);
            then?.Invoke();
        });
    }
}
