using System.Numerics;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Lets the player choose one of several texts from a wheel.</summary>
public sealed class PickerView : View
{
    const int OkButton = 1;

    /// <summary>Copied for each text. It must be made by a template, since other objects can't be copied.</summary>
    public Label pickerItem = null!;

    public PickerWheel scrollRect = null!;

    /// <summary>The parent of the copies.</summary>
    public LayoutGroup layoutGroup = null!;

    /// <summary>Shows what is chosen. The scene keeps it in step with the wheel.</summary>
    public Label holderText = null!;
    public Label BtnOkText = null!;

    readonly List<Label> items = [];
    Action<string>? closeCallback;
    int initPickerItem = -1;

    /// <summary>A wheel of texts with a button to take the one in the middle.</summary>
    /// <param name="rows">How many are seen at once: an odd number.</param>
    public static PickerView Make(float width = 280, int rows = 3)
    {
        const float RowHeight = 44, Margin = 16, ButtonHeight = 44;
        float wheelHeight = rows * RowHeight;
        SceneObject column = Pieces.Column("Items", 0).Sized(width, RowHeight);
        column.Get<Column>()!.Sizes = Axes.X;
        column.Add<FitContent>().Axes = Axes.Y;
        column.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(width, RowHeight));

        Image middle = Pieces.Shape("Middle", Shapes.Ticket(Bite.Small), Palette.PaperEmpty).Sized(width - 2 * Margin, RowHeight);
        SceneObject window = Pieces.Box("Wheel", middle.MiddleAt(0.5f, 0.5f), column)
            .Sized(width, wheelHeight).At(0.5f, 1, 0, -Margin);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        PickerWheel wheel = window.Add(new PickerWheel { Content = column.Rect });

        Label template = Templates.Make(() => Text.Row(align: TextAlign.Center).Sized(width - 24, RowHeight).Object.High(RowHeight))
            .Get<Label>()!;
        template.Object.Active = false;
        TicketButton ok = Buttons.Primary("OK", width - 2 * Margin, ButtonHeight);
        Label chosen = Text.Row();
        chosen.Object.Active = false;
        SceneObject made = Pieces.Shape("Picker", Shapes.Ticket(Bite.Large), Palette.Paper)
            .Sized(width, wheelHeight + ButtonHeight + 3.5f * Margin).Object
            .With(window, ok.At(0.5f, 0, 0, 1.5f * Margin), template, chosen);
        PickerView view = made.Add(new PickerView
        {
            pickerItem = template, scrollRect = wheel, layoutGroup = column.Get<Column>()!, holderText = chosen,
            BtnOkText = (Label)ok.Inked[0],
        });
        ok.Clicked = () => view.OnClose(1);
        wheel.Changed = index => chosen.Text = column.Transform[index].Get<Label>()!.Text;
        return view;
    }

    /// <summary>Fills the wheel with texts, if it is empty. Called without texts, it opens the wheel.</summary>
    /// <param name="initText">What is chosen in the beginning.</param>
    public void Refresh(IReadOnlyList<string>? args, Action<string>? closeCallback, string? initText, string okText)
    {
        this.closeCallback = closeCallback;
        BtnOkText.Text = okText;
        if (args is null)
        {
            Show();
            scrollRect.Choose(initPickerItem);
            initPickerItem = -1;
            return;
        }

        if (items.Count == 0)
        {
            Show();
            foreach (string name in args)
                AddItem(name);

            initPickerItem = items.FindIndex(item => item.Text == initText);
            scrollRect.Arrange();
            scrollRect.Choose(0);
            SetHolderText(args, initText);
        }

        Hide();
    }

    public void AddItem(string name)
    {
        SceneObject made = pickerItem.Object.Copy(layoutGroup.Transform);
        (made.Name, made.Active) = (name, true);
        Label label = made.Get<Label>()!;
        label.Text = name;
        items.Add(label);
    }

    /// <summary>Shows a text if the list has it, else the list's first.</summary>
    public void SetHolderText(IReadOnlyList<string>? list, string? text)
    {
        if (list != null)
            holderText.Text = text != null && list.Contains(text) ? text : list.FirstOrDefault("");
    }

    /// <param name="index">1 for the OK button.</param>
    public void OnClose(int index)
    {
        if (index == OkButton)
            SoundFx.Play(AssetControl.SOUND_SELECT);

        closeCallback?.Invoke(holderText.Text);
        Hide();
    }
}
