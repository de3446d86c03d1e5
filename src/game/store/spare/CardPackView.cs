using System.Numerics;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>A card pack's picture, and a light that may pass over it.</summary>
public sealed class CardPackView : View
{
    public enum TYPE { Normal, Premium }

    public required RawImage image;
    public required SceneObject reflection;

    Vector2 room;

    public static CardPackView Make(float width, float height)
    {
        RawImage image = new() { Touchable = false };
        Image light = Pieces.Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.7f)).Sized(70, 2 * height).MiddleAt(0, 0.5f, -60);
        light.Transform.LocalAngle = -20;
        SceneObject picture = SceneObject.WithRect("Picture").Sized(width, height).MiddleAt(0.5f, 0.5f);
        picture.Add(image);
        picture.With(light).Add<ShapeMask>();
        picture.Plays(Moves.SweepOver);
        light.Object.Active = false;
        return Pieces.Box("CardPack", picture).Sized(width, height)
            .Add(new CardPackView { image = image, reflection = light.Object, room = new Vector2(width, height) });
    }

    /// <param name="type">Has no effect: both kinds look the same.</param>
    public void Refresh(TYPE type, bool isReflection) => reflection.Active = isReflection;

    /// <param name="callback">Gets whether the picture is shown.</param>
    public void UpdateImage(WWWFile.DownloadPath? path, Action<bool>? callback) => image.ShowFitted(path, room, callback);
}
