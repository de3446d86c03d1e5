using System.Collections;
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>
/// Something that the player opens by touching it. While it opens, its light goes through the colours of the grades, up to that of the best
/// card inside.
/// </summary>
public abstract class OpenCardView : View, IEachFrame
{
    public enum STATE { Loop, Touched, Open, Complete }

    const float FlashTime = 0.1f;

    /// <summary>The part of the opening during which the light changes.</summary>
    const float Climb = 0.7f;

    /// <summary>How long the light needs to fade after the cards have arrived.</summary>
    const float LightStays = 0.4f;

    public Button button = null!;

    /// <summary>The object's animation. It needs the clips "Loop" and "Open".</summary>
    public ClipPlayer anim = null!;
    public Label touch = null!;
    public Image halo = null!, rays = null!;
    public string openSound = "";

    /// <summary>The cards that come out, face down, and the object that contained them.</summary>
    public SceneObject[] cards = [];
    public CanvasGroup wrapping = null!, light = null!;

    Action? nextCallback;
    CardGrade best;

    public STATE State { get; private set; }

    protected override void WakeUp() => button.Clicked += OnTouch;

    public virtual void Open(CardGrade bestGrade, Action next)
    {
        Active();
        best = bestGrade;
        nextCallback = next;
        State = STATE.Loop;
        touch.Object.Active = true;
        touch.Text = Say(LocaleCodes.OPEN_CARD_POP_TEXT_TOUCHPACK);
        button.Interactable = true;
        button.Object.Active = true;
        wrapping.Alpha = light.Alpha = 1;
        halo.Color = rays.Color = Palette.Dusk.WithAlpha(0.4f);
        halo.Transform.LocalScale = rays.Transform.LocalScale = Vector3.One;

        foreach (SceneObject card in cards)
        {
            card.Active = true;
            card.MiddleAt(0.5f, 0.5f).Transform.LocalScale = Vector3.One;
            card.Transform.LocalAngle = 0;
        }

        // The first frame of the opening resets everything that its end has moved.
        anim.Play("Open");
        anim.Play("Loop");
    }

    /// <summary>Called by the back key. It opens the pack, or skips the rest of the opening.</summary>
    public void Hurry()
    {
        if (State == STATE.Loop)
            OnTouch();
        else if (State == STATE.Open)
            Complete();
    }

    void OnTouch()
    {
        if (State != STATE.Loop)
            return;

        State = STATE.Touched;
        button.Interactable = false;
        touch.Object.Active = false;
        StartRoutine(Begin());

        IEnumerator Begin()
        {
            yield return BeforeOpening();
            SoundFx.Play(openSound);
            Fade.Out(Color.White, FlashTime, () => Fade.In(Color.White, FlashTime, () =>
            {
                if (!this.IsAlive() || State != STATE.Touched)
                    return;

                State = STATE.Open;
                anim.Play("Open");
            }));
        }
    }

    protected virtual IEnumerator? BeforeOpening() => null;

    public void EachFrame()
    {
        if (State != STATE.Open)
            return;

        if (anim.Playing is not { } playing)
        {
            Complete();
            return;
        }

        int steps = CardShine.Step(best) + 1;
        var reached = (CardGrade)Math.Min(steps - 1, (int)(playing.NormalizedTime / Climb * steps));
        float strength = CardShine.Strength(reached), follow = Math.Min(1, Clock.Delta * 14);
        halo.Color = Color.Lerp(halo.Color, CardShine.ColorOf(reached).WithAlpha(0.5f + 0.5f * strength), follow);
        rays.Color = halo.Color.WithAlpha(halo.Color.A * 0.8f);
        halo.Transform.LocalScale = rays.Transform.LocalScale = Vector3.Lerp(halo.Transform.LocalScale, new Vector3(1 + strength), follow);
    }

    /// <summary>
    /// Lets the cards fly to the first places of a page, where they wait to be turned over. The light fades when the page shows its own.
    /// </summary>
    public void Leave(ReadOnlySpan<AppearCardUnitView> places, float seconds)
    {
        anim.Stop();
        button.Object.Active = touch.Object.Active = false;
        var flights = new Flight[cards.Length];
        for (int i = cards.Length - 1; i >= 0; i--)
        {
            AppearCardUnitView place = places[Math.Min(i, places.Length - 1)];
            flights[i] = new Flight(cards[i].Rect!, place);
            place.Expect(cards[i]);
        }

        StartRoutine(Fly());

        IEnumerator Fly()
        {
            for (float time = 0; time < seconds + LightStays; time += Clock.Delta)
            {
                float part = Easing.InOut.At(Math.Min(1, time / seconds));
                wrapping.Alpha = 1 - part;
                light.Alpha = Math.Min(1, 1 - (time - seconds) / LightStays);
                foreach (Flight flight in flights)
                    flight.At(part);

                yield return null;
            }

            light.Alpha = 0;
        }
    }

    sealed class Flight(RectTransform card, AppearCardUnitView place)
    {
        readonly Vec3 from = card.Position;
        readonly float angle = card.LocalAngle, scale = card.LocalScale.X;

        public void At(float part)
        {
            (Vec3 to, float width) = place.Entrance;
            card.Position = Vec3.Lerp(from, to, part);
            card.LocalAngle = angle * (1 - part);
            card.LocalScale = new Vector3(
                float.Lerp(scale, width / card.Size.X / card.Parent!.WorldScale.X * place.Transform.WorldScale.X, part));
        }
    }

    void Complete()
    {
        Action? next = nextCallback;
        (State, nextCallback) = (STATE.Complete, null);
        next?.Invoke();
    }
}

/// <summary>A card face down.</summary>
public sealed class OpenCardOneView : OpenCardView
{
    const int CountDownFrom = 3;

    public Label countDown = null!;

    /// <summary>Whether a countdown runs after the touch.</summary>
    public bool PlaysCountDown { get; set; }

    public override void Open(CardGrade bestGrade, Action next)
    {
        base.Open(bestGrade, next);
        countDown.Transform.Parent!.Object.Active = false;
    }

    protected override IEnumerator? BeforeOpening() => PlaysCountDown ? PlayCountdown() : null;

    IEnumerator PlayCountdown()
    {
        SceneObject disc = countDown.Transform.Parent!.Object;
        disc.Active = true;
        SoundFx.Play(AssetControl.SOUND_RESUMEBEEP);
        for (int left = CountDownFrom; left > 0; left--)
        {
            countDown.Text = $"{left}";
            yield return After.Seconds(1);
        }

        disc.Active = false;
    }
}

/// <summary>A pack, whose top is torn off. It also opens if its picture is missing.</summary>
public sealed class OpenCardPackView : OpenCardView
{
    /// <summary>The two pieces of the picture.</summary>
    public RawImage pack = null!, packCutting = null!;

    public void ShowPack(WWWFile.DownloadPath? iconPath)
    {
        pack.Object.Active = packCutting.Object.Active = false;
        URLsControl.SetCdnTexture(pack, iconPath, handleResult: (isLoaded, texture) =>
        {
            packCutting.Texture = texture;
            packCutting.Object.Active = pack.Object.Active = isLoaded;
        });
    }
}
