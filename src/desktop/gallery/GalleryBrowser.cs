/*
 * Steps through the sorted names of the gallery's scenes with the arrow keys, and clears the world
 * of the old scene before it opens the next.
 */
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>Shows one gallery scene; the left and right keys turn to the others.</summary>
sealed class GalleryBrowser : Component, IEachFrame
{
    readonly string[] names = [.. GalleryScene.Names];
    int page;

    public static void Open(string? name)
    {
        GalleryBrowser browser = new SceneObject("GalleryBrowser").Add<GalleryBrowser>();
        // An unknown name gives -1, which Show turns into a usage error that lists the names.
        browser.Show(name == null ? 0 : Array.FindIndex(browser.names, other => other.Equals(name, StringComparison.OrdinalIgnoreCase)));
    }

    public void EachFrame()
    {
        int step = (Input.WasPressed(Key.Right) ? 1 : 0) - (Input.WasPressed(Key.Left) ? 1 : 0);
        if (step == 0)
            return;

        // Works on a copy, since destroying a root changes the collection. The browser's own root
        // is spared, or the keys would stop working.
        foreach (Transform root in World.Roots.ToArray())
            if (root != Transform)
                root.Object.DestroyNow();

        // Adding the length keeps a step back from 0 out of the negative: with five names, (0 - 1
        // + 5) % 5 = 4, the last.
        Show((page + step + names.Length) % names.Length);
    }

    void Show(int number)
    {
        if (number < 0)
            throw new UsageException($"The gallery has no such scene. It has {string.Join(", ", names)}.");

        page = number;
        GalleryScene.Open(names[page]);
    }
}
