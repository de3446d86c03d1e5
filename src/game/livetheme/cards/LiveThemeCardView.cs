using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>The base of all live-theme cards on the screen. The frame is a little larger than the card.</summary>
public abstract class LiveThemeCardView : View
{
    public class Params
    {
        public WWWFile.DownloadPath? photoPath, signaturePath;

        /// <summary>Whether it has the frame of a card that the player owns.</summary>
        public bool isFrame;
    }

    protected readonly RawImage photo = Raw("Photo"), signature = Raw("Signature");
    protected readonly Image frame = Picture("Frame", null);

    protected abstract Vector2 Size { get; }

    protected void Show(Params? p, Sprite owned, Sprite lacking, Vector2 signatureSize)
    {
        photo.ShowFitted(p?.photoPath, Size);
        signature.ShowFitted(p?.photoPath == null ? null : p.signaturePath, signatureSize);
        frame.Sprite = p is { isFrame: true } ? owned : lacking;
    }

    /// <summary>Puts the card together from its parts, back to front.</summary>
    protected SceneObject Assemble(float scale, params ReadOnlySpan<SceneObject> parts)
    {
        Vector2 drawn = LiveCardArt.Around(Size), ground = LiveCardArt.Around(CardPieces.LargeSize) * Size / CardPieces.LargeSize;
        frame.Sized(drawn.X, drawn.Y);
        SceneObject face = Box("Face", Picture("Ground", LiveCardArt.Ground).Sized(ground.X, ground.Y)).With(parts).Sized(Size.X, Size.Y);
        face.Transform.LocalScale = new Vector3(scale, scale, 1);
        return Box("Card", face).Sized(Size.X * scale, Size.Y * scale);
    }

    protected static RawImage Raw(string name)
    {
        RawImage image = SceneObject.WithRect(name).Add(new RawImage { Touchable = false });
        image.Object.Active = false;
        return image;
    }
}
