/*
 * Keeps a button's parts and lets screens change its state and texts without checking which parts
 * exist. Assign fills the fields, and the properties read them through Live, so a destroyed part
 * counts as missing.
 */
namespace Glimmerix.Ui;

/// <summary>A button with the parts that <see cref="Buttons"/> builds into it.</summary>
public partial class ButtonCache : UICache
{
    public Button? button;
    public Image? box, disabled;
    public Label? label;
    public Image? priceBox;
    public Label? priceLabel;
    public ClipPlayer? sweep;

    public ButtonCache() { }
    /// <summary>
    /// The base constructor calls the virtual Assign, so the override below has filled the fields
    /// before this body runs.
    /// </summary>
    public ButtonCache(SceneObject? gameObject) : base(gameObject) { }
    public ButtonCache(Transform? transform) : base(transform) { }

    public Button? Button => button.Live();
    public Image? Box => box.Live();
    public Image? Disabled => disabled.Live();
    public Label? Label => label.Live();
    public Label? PriceLabel => priceLabel.Live();

    public bool Interactable
    {
        get => Button is { Interactable: true };
        set
        {
            // Box and Disabled are never left active together: one shows while the button can be
            // used, the other while it can't.
            Button?.Interactable = value;
            Box?.Object.Active = value;
            Disabled?.Object.Active = !value;
        }
    }

    /// <summary>
    /// Without a label, reading gives an empty text and writing is ignored.
    /// </summary>
    public string Text { get => Label?.Text ?? ""; set => Label?.Text = value; }
    public string Price { get => PriceLabel?.Text ?? ""; set => PriceLabel?.Text = value; }

    /// <summary>Whether a light passes over the button now and then.</summary>
    public bool IsSweep { get => sweep.Live() is { Object.Active: true }; set => sweep.Live()?.Object.Active = value; }

    public override void Assign(SceneObject? gameObject)
    {
        base.Assign(gameObject);
        // The parts lie either directly below the object or below its child Base. The price label,
        // for example, is at Price/Text or Base/Price/Text.
        string below = this.gameObject.FindObject("Base") == null ? "" : "Base/";
        button = this.gameObject?.Get<Button>();
        box = this.gameObject.FindComponent<Image>(below + "Box");
        disabled = this.gameObject.FindComponent<Image>(below + "Disabled");
        label = this.gameObject.FindComponent<Label>(below + "Text");
        priceBox = this.gameObject.FindComponent<Image>(below + "Price");
        priceLabel = this.gameObject.FindComponent<Label>(below + "Price/Text");
        sweep = this.gameObject.FindComponent<ClipPlayer>(below + "Sweep");
        // Runs on Rebuild too, so set IsSweep again afterwards if the light should stay.
        IsSweep = false;
    }

    public override string ToString()
    {
        // Tells a missing button, "null", from one without a click handler, "Empty".
        string clicked = Button is { } pressed ? pressed.Clicked?.ToString() ?? "Empty" : "null";
        return $"{{BUTTON:{clicked}, TEXT:{Label?.Text ?? "null"}, BASE:{base.ToString()}}}";
    }
}
