/*
 * Keeps sprites by index and answers null for an index outside the list.
 */
namespace Glimmerix.Ui;

/// <summary>A list of sprites.</summary>
[Unbuilt]
public class SpritesComponent : SequentialComponent
{
    public Sprite[] sprites = [];

    public Sprite? GetSprite(int index) => index >= 0 && index < sprites.Length ? sprites[index] : null;
}
