using Glimmerix.App;
using Glimmerix.Content;

namespace Glimmerix.Ui;

/// <summary>Lets the player choose one of several texts from a wheel.</summary>
public sealed class PickerView : View
{
    const int OkButton = 1;

    /// <summary>Is copied for each text, so a template must have made it.</summary>
    public Label pickerItem = null!;

    public PickerWheel scrollRect = null!;

    /// <summary>What the copies stand below.</summary>
    public LayoutGroup layoutGroup = null!;

    /// <summary>Shows what is chosen. The scene keeps it in step with the wheel.</summary>
    public Label holderText = null!;
    public Label BtnOkText = null!;

    readonly List<Label> items = [];
    Action<string>? closeCallback;
    int initPickerItem = -1;

    /// <summary>Fills the wheel the first time, and opens it when it is called without texts.</summary>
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
