using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Filters for lists: fields that open a choice, and tabs below each other.</summary>
public static class Filters
{
    public const float Width = 188, Height = 44, Step = 50;

    public static SceneObject Field(string name, float height, Action click, params ReadOnlySpan<SceneObject> content)
    {
        Image ground = Pieces.Shape(name, Shapes.Rounded, Palette.Sand).Sized(Width, height);
        ground.Touchable = true;
        return ground.Object.With(content).Add(new Button
        {
            TargetGraphic = ground, Clicked = (() => SoundFx.Play(AssetControl.SOUND_SELECT)) + click,
        }).Object;
    }

    /// <summary>Adds the tabs from the top of the holder downwards.</summary>
    public static TicketTab[] Tabs(SceneObject holder, string[] names, float margin, Action<int> chosen)
    {
        ToggleGroup group = holder.Add<ToggleGroup>();
        return [.. names.Select((name, index) =>
        {
            TicketTab tab = Tickets.Tab("", icon: null, Width, Height).Named(name).At(0.5f, 1, 0, -margin - index * Step);
            holder.With(tab);
            tab.Group = group;
            tab.Pressed = ViewPieces.Pressing(() => chosen(index));
            return tab;
        })];
    }

    /// <summary>Gives the tabs their captions, and makes the first the chosen one.</summary>
    public static void Write(TicketTab[] tabs, params string[] captions)
    {
        foreach ((TicketTab tab, string caption) in tabs.Zip(captions))
            ((Label)tab.Inked[0]).Text = caption;
        tabs[0].SetQuietly(true);
        foreach (TicketTab other in tabs[1..])
            other.SetQuietly(false);
    }
}
