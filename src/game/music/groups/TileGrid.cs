/*
 * Builds a grid of tiles inside a scrolling window and fits both to the number of tiles. Make
 * fixes the width, and with it the number of columns. Fill then replaces the tiles and works out
 * the height, and it can be called again with another count.
 */
using System.Globalization;
using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>Tiles in rows, named by their index. The grid grows with them up to a limit, and then scrolls.</summary>
public sealed class TileGrid : Component
{
    /// <summary>Free space around the tiles, for their frames and marks.</summary>
    const float Rim = 8, Gap = 12;

    public required Func<SceneObject> itemType;
    public required Grid itemBase;
    public required ScrollBox scroller;
    public required float mostHeight;

    public SceneObject[] Items { get; private set; } = [];

    public static TileGrid Make(Func<SceneObject> tile, Vector2 size, float width, float mostHeight = 420)
    {
        var tiles = SceneObject.WithRect("Items");
        tiles.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(width + 2 * Rim, 0));
        // The last column needs no gap after it, so one is added to the width before dividing: 412
        // with tiles of 94 gives 424 / 106 = 4 columns, where 412 / 106 would give 3.
        Grid grid = tiles.Add(new Grid
        {
            CellSize = size, Spacing = new Vector2(Gap), Columns = (int)((width + Gap) / (size.X + Gap)), Align = new Vector2(0.5f, 1),
            Padding = new Margins(Rim, Rim, Rim, Rim),
        });
        SceneObject window = Pieces.Box("Tiles", tiles).Sized(width + 2 * Rim, size.Y);
        window.AsWindow();
        ScrollBox box = window.Add(new ScrollBox { Content = tiles.Rect });
        return window.Add(new TileGrid { itemType = tile, itemBase = grid, scroller = box, mostHeight = mostHeight });
    }

    public void Fill(int count, Action<int, SceneObject> create)
    {
        foreach (SceneObject old in Items)
            old.DestroyNow();

        Items = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            Items[i] = Templates.Make(itemType, itemBase.Transform);
            Items[i].Name = i.ToString(CultureInfo.InvariantCulture);
            // The tile is already named and placed, but the entries of Items after it are still
            // null while create runs.
            create(i, Items[i]);
        }

        // Rounds up, and keeps one row for an empty grid. In 4 columns, 9 tiles take 3 rows; at a
        // tile height of 100 that is 3 * 112 - 12 + 16 = 340. A fourth row makes 452, which is
        // over a limit of 420 and turns scrolling on.
        int rows = Math.Max(1, (count + itemBase.Columns - 1) / itemBase.Columns);
        float height = rows * (itemBase.CellSize.Y + Gap) - Gap + 2 * Rim;
        RectTransform content = itemBase.Object.Rect!;
        content.Resize(content.Size.X, height);
        // Undoes any scrolling from an earlier fill.
        content.AnchoredPosition = default;
        Object.High(Math.Min(height, mostHeight));
        scroller.Enabled = height > mostHeight;
    }
}
