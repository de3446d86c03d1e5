using System.Globalization;

namespace Glimmerix.Ui.Kit;

/// <summary>The objects that show entries, and how they are used again.</summary>
public partial class UIDraggableCircularPanel
{
    /// <summary>Used to bring the objects into a new order.</summary>
    Item?[] places = [];

    /// <summary>The objects from left to right.</summary>
    public FixedArray<Item> Items { get; private set; } = new(1);

    /// <summary>An object and the entry that it shows.</summary>
    public sealed class Item
    {
        public SceneObject? go;

        /// <summary>The index in the list, and the number of its entry.</summary>
        public int index, offsetIndex;

        /// <summary>The index that was last reported for this object.</summary>
        internal int toldIndex;

        /// <summary>The distance from the left end of the view, in units.</summary>
        public float position = -1;

        /// <summary>The object's number at the start.</summary>
        public int originalControlArrayIndex;
    }

    /// <summary>Finds the objects for the entries: the children whose names are numbers, or all children while a scene is built.</summary>
    public void BuildItems(bool runtime)
    {
        var found = new List<SceneObject>();
        foreach (Transform child in BasePositionTransfrom!)
            if (!runtime || int.TryParse(child.Object.Name, CultureInfo.InvariantCulture, out _))
                found.Add(child.Object);

        if (runtime)
            found.Sort(NameSort);

        Items = new FixedArray<Item>(Math.Max(1, found.Count));
        places = new Item?[found.Count];
        for (int i = 0; i < found.Count; i++)
        {
            found[i].Name = NameOf(i);
            Items.Add(new Item { go = found[i], index = i, toldIndex = i, offsetIndex = OffsetOf(i), originalControlArrayIndex = i });
        }

        UpdateItemPositions();
        UpdateItemTransforms();
    }

    int OffsetOf(int index) => ListAlgorithm == LIST_ALGORITHM.Circular ? CalcIndex(Value2Offset(index)) : Value2Offset(index);

    // The texts of small numbers are cached by the platform.
    static string NameOf(int index) => index.ToString(CultureInfo.InvariantCulture);

    /// <summary>Assigns an object to each visible entry. Objects that already show the right one aren't changed.</summary>
    protected virtual void UpdateItemIndexes(bool force)
    {
        int first = CalcIndex(FloatToInt(CurrentScrollPosition) / ItemSize), before = CurrentFirstIndex;
        CurrentFirstIndex = first;
        if (first == before && !force)
            return;

        for (int place = places.Length - 1; place >= 0; place--)
            places[place] = Take(FindShowing(CalcIndex(first + place)));

        for (int place = places.Length - 1; place >= 0; place--)
        {
            if (places[place] != null)
                continue;

            Item item = places[place] = Take(Items.Count - 1)!;
            item.index = CalcIndex(first + place);
            if (item.go.IsAlive())
                item.go.Name = NameOf(item.index);
        }

        foreach (Item? taken in places)
        {
            Item item = taken!;
            Items.Add(item);
            item.offsetIndex = OffsetOf(item.index);
            if (item.go.IsAlive())
                item.go.Active = ListAlgorithm == LIST_ALGORITHM.Circular || Contains(item.offsetIndex);
        }
    }

    Item? Take(int at)
    {
        if (at < 0)
            return null;

        Item item = Items[at];
        Items.RemoveAt(at);
        return item;
    }

    int FindShowing(int index)
    {
        for (int i = Items.Count - 1; i >= 0; i--)
            if (Items[i].index == index)
                return i;

        return -1;
    }

    protected virtual void UpdateItemPositions()
    {
        int start = FloatToInt(CurrentScrollPosition) % ItemSize;
        for (int place = 0; place < Items.Count; place++)
            Items[place].position = place * ItemSize - start;
    }

    protected virtual void UpdateItemTransforms()
    {
        for (int i = 0; i < Items.Count; i++)
            if (Items[i].go.IsAlive())
                Items[i].go!.Transform.SetLocalPositionX(FloatToInt(Items[i].position));
    }
}
