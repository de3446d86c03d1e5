namespace Glimmerix.Ui;

/// <summary>
/// A button with its parts, found by name below it, or below its child "Base" if it has one: "Box" and "Disabled" show whether it
/// can be pressed, "Text" is its caption, "Price" with "Price/Text" its price, "Sweep" a gleam that runs over it.
/// </summary>
public sealed class ButtonCache : UICache
{
    public ButtonCache() { }
    public ButtonCache(SceneObject? go) : base(go) { }
    public ButtonCache(Component? place) : base(place) { }

    public Button? button { get; private set; }
    public Image? box { get; private set; }
    public Image? disabled { get; private set; }
    public Label? label { get; private set; }
    public Image? priceBox { get; private set; }
    public Label? priceLabel { get; private set; }
    public ClipPlayer? sweep { get; private set; }

    public bool Interactable
    {
        get => button.Live()?.Interactable == true;
        set
        {
            if (button.IsAlive())
                button.Interactable = value;

            Show(box, value);
            Show(disabled, !value);
        }
    }

    public string Text
    {
        get => label.Live()?.Text ?? "";
        set => Write(label, value);
    }

    public string Price
    {
        get => priceLabel.Live()?.Text ?? "";
        set => Write(priceLabel, value);
    }

    public bool IsSweep
    {
        get => sweep.Live()?.Object.Active == true;
        set => Show(sweep, value);
    }

    public override void Assign(SceneObject? go)
    {
        base.Assign(go);
        string prefix = gameObject?.Transform.Find("Base") == null ? "" : "Base/";
        button = gameObject?.Get<Button>();
        box = gameObject.FindComponent<Image>(prefix + "Box");
        disabled = gameObject.FindComponent<Image>(prefix + "Disabled");
        label = gameObject.FindComponent<Label>(prefix + "Text");
        priceBox = gameObject.FindComponent<Image>(prefix + "Price");
        priceLabel = gameObject.FindComponent<Label>(prefix + "Price/Text");
        sweep = gameObject.FindComponent<ClipPlayer>(prefix + "Sweep");
        IsSweep = false;
    }

    public override string ToString() =>
        $"{{BUTTON:{(button == null ? "null" : button.Clicked?.ToString() ?? "Empty")}, TEXT:{label?.Text ?? "null"}, BASE:{base.ToString()}}}";

    static void Show(Component? part, bool visible)
    {
        if (part.IsAlive())
            part.Object.Active = visible;
    }

    static void Write(Label? label, string text)
    {
        if (label.IsAlive())
            label.Text = text;
    }
}
