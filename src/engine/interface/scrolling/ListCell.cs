namespace Glimmerix.Engine;

/// <summary>A row or column of a <see cref="RecyclingList"/>. It shows one entry after another as the list scrolls.</summary>
public class ListCell : Component
{
    /// <summary>The index of the entry that it shows. The cell's object is named after it.</summary>
    public int DataIndex { get; set; }

    /// <summary>Its place in the list. In an endless list the numbers go on with every round.</summary>
    public int CellIndex { get; set; }

    /// <summary>The template that it was copied from.</summary>
    internal object? Template { get; set; }

    /// <summary>Draws the same entry again, after its data changed.</summary>
    public virtual void RefreshCellView() { }
}
