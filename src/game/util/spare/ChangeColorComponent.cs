/*
 * Recolours the graphics, script components and widgets whose key matches, by going through both
 * arrays in full, so several entries may share a key. Graphics and widgets are set directly,
 * scripts through a property found by name. A target that is gone does not stop the rest.
 */
using System.Reflection;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Util;

/// <summary>Changes the colour of all items that have the same key.</summary>
public sealed class ChangeColorComponent : ManagedComponent
{
    public enum TYPE { Graphic, Script }

    /// <summary>A graphic, or a component with a colour property of this name.</summary>
    public sealed class Item
    {
        public string key = "";
        public TYPE type;
        public Graphic? graphic;
        public Component? script;
        public string propertyName = "";
    }

    public sealed class PavoItem
    {
        public string key = "";
        public UIWidget? widget;
    }

    public Item[] items = [];
    public PavoItem[] pavoItems = [];

    public void SetColor(string key, Color32 color)
    {
        for (int i = 0; i < items.Length; i++)
        {
            if (items[i].key != key)
                continue;

            if (items[i].type == TYPE.Script)
                SetScriptColor(items[i], i, color);
            else if (items[i].graphic.Live() is { } graphic)
            {
                graphic.Color = color;
                // Only Z is reset; X and Y stay. The position is read, changed as a copy and
                // written back whole.
                graphic.Transform.LocalPosition = graphic.Transform.LocalPosition with { Z = 0 };
            }
            else
                Warn("Graphic", i);
        }

        for (int i = 0; i < pavoItems.Length; i++)
        {
            if (pavoItems[i].key != key)
                continue;

            if (pavoItems[i].widget.Live() is { } widget)
            {
                widget.color = color;
                widget.Transform.LocalPosition = widget.Transform.LocalPosition with { Z = 0 };
            }
            else
                Warn("Widget", i);
        }
    }

    /// <summary>
    /// A script that is gone is passed over silently, while a missing property is logged with its
    /// index in items. A property of another type than Color32 or Color is left alone without a
    /// message.
    /// </summary>
    void SetScriptColor(Item item, int index, Color32 color)
    {
        if (!item.script.IsAlive())
            return;

        // The name must match a public property, including its case.
        PropertyInfo? property = item.script.GetType().GetProperty(item.propertyName);
        if (property == null)
            Warn("Script", index);
        else if (property.PropertyType == typeof(Color32))
            property.SetValue(item.script, color);
        else if (property.PropertyType == typeof(Color))
            property.SetValue(item.script, (Color)color);
    }

    void Warn(string what, int index) => Log.Warning($"{what} is null : {Object.Name}, index : {index}");
}
