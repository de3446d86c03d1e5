using System.Globalization;

namespace Glimmerix.Ui.Kit;

/// <summary>The objects that show entries, and how they are used again.</summary>
public partial class UIDraggableCircularPanel
{
    /// <summary>Room to put the objects in a new order.</summary>
    Item?[] places = [];

    /// <summary>The objects from left to right.</summary>
    public FixedArray<Item> Items { get; private set; } = new(1);

    /// <summary>One object, and what it shows.</summary>
    public sealed class Item
    {
        public SceneObject? go;

        /// <summary>Its place in the list, and the entry that belongs there.</summary>
        public int index, offsetIndex;

        /// <summary>The place that its owner was last told of.</summary>
        internal int toldIndex;

        /// <summary>In units from the left end of the view.</summary>
        public float position = -1;

        /// <summary>Which object it was in the beginning.</summary>
        public int originalControlArrayIndex;
    }

    /// <summary>Takes the children that are named by numbers, or all of them while a scene is built.</summary>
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

    // The platform keeps the texts of small numbers.
    static string NameOf(int index) => index.ToString(CultureInfo.InvariantCulture);

    /// <summary>Gives every place of the view an object. Those that show the right entry already stay as they are.</summary>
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
