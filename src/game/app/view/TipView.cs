using System.Collections;

namespace Glimmerix.App;

/// <summary>Shows a tip while something loads, and another one every few seconds.</summary>
public sealed partial class TipView : View
{
    public delegate string? OnMessageCallback();

    // Counts the calls of Setup. Only the newest one shows tips.
    int setups;

    public Label? message;

    /// <param name="delayTime">Seconds until the first tip is seen.</param>
    /// <param name="displayTerm">Seconds for each tip. With 0, the first one stays.</param>
    public void Setup(float delayTime, float displayTerm, OnMessageCallback? callback)
    {
        if (callback == null)
            return;

        int setup = ++setups;
        SetText(callback());
        Inactive();
        CoroutineTaskManager.AddTask(OnLoop(new CancellableSignal(() => IsDestroyed || setup != setups), delayTime, displayTerm, callback));
    }

    public void Stop()
    {
        setups++;
        Inactive();
    }

    /// <summary>An empty text changes nothing, and is answered with null.</summary>
    public string? SetText(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;

        if (message.IsAlive())
            message.Text = text;

        return text;
    }

    IEnumerator OnLoop(CancellableSignal signal, float delayTime, float displayTerm, OnMessageCallback callback)
    {
        if (delayTime > 0)
            yield return After.Seconds(delayTime);
        if (CancellableSignal.IsCanceled(signal))
            yield break;

        Active();
        while (displayTerm > 0 && !CancellableSignal.IsCanceled(signal))
        {
            SetText(callback());
            yield return After.Seconds(displayTerm);
        }
    }
}
