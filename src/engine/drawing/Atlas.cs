using System.Collections.Concurrent;
using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>The place of a small picture on a shared texture. A picture that nobody holds may be overwritten.</summary>
sealed class AtlasPiece
{
    internal AtlasPage? Page;
    internal int Holders, LastHeld;
    internal bool IsQueued;

    public required Texture Texture { get; init; }
    public PixelArea Area { get; init; }

    /// <summary>Whether its room was given to another picture. Then it has to be painted again.</summary>
    public bool IsGone { get; internal set; }
}

/// <summary>
/// Small pictures on few large textures, so that whole screens are drawn in a handful of calls. Pages are added when everything on
/// the others is in use.
/// </summary>
sealed class Atlas
{
    const int Side = 2048;

    /// <summary>Later pages are made while the game runs, where making a whole one would cause a pause.</summary>
    const int LaterHeight = Side / 4;

    /// <summary>A larger picture that stays gets a texture of its own: it would soon fill a page, which is never freed.</summary>
    const int LargestArea = Side * Side / 128;

    readonly List<AtlasPage> pages = [];
    readonly Queue<(AtlasPiece Piece, int Released)> unheld = new();
    readonly ConcurrentQueue<AtlasPiece> forgotten = new();
    AtlasPiece? white;
    int time;

    /// <summary>The atlas for texts and interface art. Neighbours on the screen are drawn in one call if they are on one texture.</summary>
    public static Atlas Shared { get; } = new();

    public int PageCount => pages.Count;

    public Texture PageAt(int index) => pages[index].Texture;

    /// <summary>A white spot, so that plain areas don't need a texture of their own.</summary>
    public (Texture Texture, Vector2 Uv) White
    {
        get
        {
            if (white is null)
                Hold(white = Add([.. Enumerable.Repeat(Color32.White, 9)], 3));

            var size = new Vector2(white.Texture.Width, white.Texture.Height);
            return (white.Texture, new Vector2(white.Area.Left + 1.5f, white.Area.Bottom + 1.5f) / size);
        }
    }

    /// <summary>Adds a premultiplied picture, the highest row first. Its edge should be clear: neighbours shine through.</summary>
    public AtlasPiece Add(ReadOnlySpan<Color32> picture, int width)
    {
        AtlasPiece piece = MakeRoom(width, picture.Length / width, isForKeeps: false);
        piece.Texture.Write(piece.Area.Left, piece.Area.Bottom, picture, width);
        return piece;
    }

    /// <summary>
    /// Adds a picture that stays until <see cref="Forget"/>; its lowest row comes first. A large one gets a texture of its own, which is
    /// freed with it.
    /// </summary>
    public AtlasPiece Add(PixelPatch picture)
    {
        AtlasPiece piece = MakeRoom(picture.Area.Width, picture.Area.Height, isForKeeps: true);
        picture.MoveTo(piece.Area.Left, piece.Area.Bottom);
        piece.Texture.Write(picture);
        return piece;
    }

    AtlasPiece MakeRoom(int width, int height, bool isForKeeps)
    {
        while (forgotten.TryDequeue(out AtlasPiece? old))
        {
            Release(old);
            if (old is { Page: null, Holders: 0 })
                GiveUp(old);
        }

        return width > Side || height > LaterHeight || isForKeeps && width * height > LargestArea
            ? Alone(width, height)
            : Place(width, height);
    }

    public void Hold(AtlasPiece piece) => piece.Holders++;

    public void Release(AtlasPiece piece)
    {
        if (--piece.Holders > 0)
            return;

        piece.LastHeld = ++time;
        if (piece.IsQueued)
            return;

        piece.IsQueued = true;
        unheld.Enqueue((piece, time));
    }

    /// <summary>Releases a piece from any thread.</summary>
    public void Forget(AtlasPiece piece) => forgotten.Enqueue(piece);

    static AtlasPiece Alone(int width, int height) => new()
    {
        Texture = new Texture(width, height, "Large picture", isCounted: false),
        Area = new PixelArea(0, 0, width, height),
    };

    AtlasPiece Place(int width, int height)
    {
        while (true)
        {
            foreach (AtlasPage page in pages)
                if (page.TryPlace(width, height, out PixelArea area))
                    return new AtlasPiece { Page = page, Texture = page.Texture, Area = area };

            if (!Evict())
                pages.Add(new AtlasPage(Side, pages.Count == 0 ? Side : LaterHeight, $"Atlas {pages.Count + 1}"));
        }
    }

    /// <summary>Gives up the picture that nobody has held for the longest time.</summary>
    bool Evict()
    {
        while (unheld.TryDequeue(out (AtlasPiece Piece, int Released) oldest))
        {
            AtlasPiece piece = oldest.Piece;
            piece.IsQueued = false;
            if (piece.Holders > 0)
                continue;

            if (piece.LastHeld != oldest.Released)
            {
                // It was shown again after it joined this queue, so it goes to the end.
                piece.IsQueued = true;
                unheld.Enqueue((piece, piece.LastHeld));
                continue;
            }

            GiveUp(piece);
            return true;
        }

        return false;
    }

    static void GiveUp(AtlasPiece piece)
    {
        piece.IsGone = true;
        if (piece.Page is { } page)
            page.Free(piece.Area);
        else
            piece.Texture.Unload();
    }
}
