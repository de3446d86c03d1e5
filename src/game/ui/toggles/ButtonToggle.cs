using System.Collections;

namespace Glimmerix.Ui;

/// <summary>A switch made of two buttons, of which one is seen, and a knob that glides between them.</summary>
public partial class ButtonToggle : View
{
    /// <summary>One of the switch's two states.</summary>
    public sealed class Item
    {
        public Color backgroundColor = Color.White;
        public Button? button;

        /// <summary>The knob's place in this state. It moves together with the knob.</summary>
        public Transform? target;

        /// <summary>A label or an image, with the text or the sprite that it shows.</summary>
        public Graphic? text;
        public Sprite? textSprite;
        public string textString = "";
    }

    public Image? background;
    public Item onItem = new(), offItem = new();

    /// <summary>The knob, with its texts.</summary>
    public Transform? follower;

    /// <summary>The seconds that the knob needs, and after how many of them the change is reported and the texts change.</summary>
    public float totalTime, switchTime;

    public bool isOn;

    /// <summary>Whether the change is reported before the knob moves.</summary>
    public bool isCallOnChangeEventImmediately;

    /// <summary>Whether the texts stay as they are while the knob moves.</summary>
    public bool isAfterChangeText;

    public Action<bool>? onValueChanged;

    /// <summary>If this is set, it is called first, and the switch only changes when its argument is called.</summary>
    public Action<Action>? onPopupOpenEvent;

    /// <summary>Called when the knob has arrived after a change that <see cref="onPopupOpenEvent"/> has allowed.</summary>
    public Action? onConfirmedArrival;

    public bool IsOn => isOn;
    public bool IsMoving { get; set; }

    /// <summary>Sets the state and the texts. Empty texts leave the present ones.</summary>
    public void Setup(bool isOn, string? onText, string? offText)
    {
        if (!string.IsNullOrEmpty(onText))
            onItem.textString = onText;
        if (!string.IsNullOrEmpty(offText))
            offItem.textString = offText;

        MoveTo(follower, PlaceOf(isOn ? onItem : offItem));
        SetSwitch(isOn);
    }

    public void SetSwitch(bool isOn)
    {
        this.isOn = isOn;
        Show(onItem, isOn);
        Show(offItem, !isOn);
        if (background.IsAlive())
            background.Color = (isOn ? onItem : offItem).backgroundColor;

        static void Show(Item item, bool isShown)
        {
            if (item.button.IsAlive())
                item.button.Object.Active = isShown;
        }
    }

    public void SetButton(bool enabled)
    {
        if (onItem.button.IsAlive())
            onItem.button.Enabled = enabled;
        if (offItem.button.IsAlive())
            offItem.button.Enabled = enabled;
    }

    static void Write(Graphic? graphic, string text)
    {
        if (graphic.Live() is Label label)
            label.Text = text;
    }

    static void Paint(Graphic? graphic, Sprite? sprite)
    {
        if (graphic.Live() is not Image image)
            return;

        image.Sprite = sprite;
        image.TakeNativeSize();
    }

    /// <summary>Called when the player presses one of the buttons, with the state that it switches to.</summary>
    public virtual void OnClick(bool isOn)
    {
        if (onPopupOpenEvent == null)
            Switch(isOn, isConfirmed: false);
        else
            onPopupOpenEvent(() => Switch(isOn, isConfirmed: true));
    }

    void Switch(bool isOn, bool isConfirmed)
    {
        IsMoving = true;
        if (isCallOnChangeEventImmediately)
            onValueChanged?.Invoke(isOn);

        Slide(
            isOn,
            () =>
            {
                if (!isAfterChangeText)
                    SwapTexts();
                if (!isCallOnChangeEventImmediately)
                    onValueChanged?.Invoke(isOn);
            },
            () =>
            {
                Arrive(isOn);
                if (isConfirmed)
                    onConfirmedArrival?.Invoke();
            });
    }

    private protected void Slide(bool isOn, Action switched, Action arrived) => CoroutineTaskManager.AddTask(
        isOn ? TweenPosition(offItem, onItem, totalTime, switched, arrived) : TweenPosition(onItem, offItem, totalTime, switched, arrived));

    private protected void SwapTexts()
    {
        ShowText(onItem, offItem);
        ShowText(offItem, onItem);
    }

    private protected void Arrive(bool isOn)
    {
        ShowText(onItem, onItem);
        ShowText(offItem, offItem);
        SetSwitch(isOn);
        IsMoving = false;
    }

    static void ShowText(Item on, Item of)
    {
        Write(on.text, of.textString);
        Paint(on.text, of.textSprite);
    }

    /// <summary>Moves the knob from one place to the other. Meanwhile the visible button can't be pressed.</summary>
    public IEnumerator TweenPosition(Item startItem, Item endItem, float time, Action switchCallback, Action resultCallback)
    {
        double start = PlaceOf(startItem), end = PlaceOf(endItem);
        bool isSwitched = false;
        MoveTo(follower, start);
        SetInteractable(startItem, false);
        for (float passed = 0; passed < time;)
        {
            double place = easeOutQuad(start, end, passed / time);
            MoveTo(follower, place);
            MoveTo(startItem.target, place);
            passed += Clock.UnscaledDelta;
            if (!isSwitched && passed >= switchTime)
            {
                isSwitched = true;
                switchCallback();
            }

            yield return After.FrameEnd;
            if (IsDestroyed)
                yield break;
        }

        MoveTo(follower, end);
        MoveTo(startItem.target, start);
        SetInteractable(startItem, true);
        if (!isSwitched)
            switchCallback();

        resultCallback();
    }

    static void SetInteractable(Item item, bool value)
    {
        if (item.button.IsAlive())
            item.button.Interactable = value;
    }

    static double PlaceOf(Item item) => item.target.Live()?.LocalPosition.X ?? 0;

    static void MoveTo(Transform? moving, double x)
    {
        if (moving.IsAlive())
            moving.LocalPosition = moving.LocalPosition with { X = x };
    }

    /// <summary>An easing that starts quickly and slows down.</summary>
    public static double easeOutQuad(double start, double end, double t) => start - (end - start) * t * (t - 2);
}
