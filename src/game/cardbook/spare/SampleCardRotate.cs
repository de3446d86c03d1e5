using System.Numerics;

namespace Glimmerix.CardBooks;

/// <summary>A flat card that one finger can turn about its vertical axis. It reads the touches itself. No screen uses it yet.</summary>
public sealed class SampleCardRotate : View, IEachFrame
{
    /// <summary>Whether it continues to turn after the finger was lifted, and slows down.</summary>
    public bool isEscalating;

    /// <summary>Whether a swipe always turns it at the same speed, however fast the finger is.</summary>
    public bool ignoreMovePower;

    public required RectTransform rotateTarget;
    public required RawImage mainImage;
    public required Texture frontTexture, backTexture;
    public required Vector2 frontScale, backScale;

    /// <summary>The parts that are only visible with the front.</summary>
    public SceneObject[] frontParts = [];

    public float speed = 0.05f;

    /// <summary>How the speed decreases, and within how many seconds.</summary>
    public Easing escalatingCurve = Easing.Linear;
    public float escalatingPercent = 4;

    bool wasMultiTouch;
    float movedPower, startPower, stackTime;

    /// <summary>The direction of the swipe in this frame, and at the start of the gesture: 1 is right, -1 is left.</summary>
    int direction, beforeDirection;

    public bool IsFront { get; private set; }
    public bool IsPauseRotate { get; set; }

    /// <summary>In degrees, from 0 up to 360.</summary>
    public float Angle
    {
        get;
        set => rotateTarget.LocalRotation =
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(field = (value % 360 + 360) % 360));
    }

    public void EachFrame()
    {
        if (IsPauseRotate)
            return;

        InputCheck();
        if (Angle is <= 90 or >= 270 != IsFront)
            SetMainImage(!IsFront);
        SetRotate((float)Clock.Delta);
    }

    protected override void Enabling() => (wasMultiTouch, Input.Multitouch) = (Input.Multitouch, false);
    protected override void Disabling() => Input.Multitouch = wasMultiTouch;
    protected override void FirstFrame() => SetMainImage(isFront: true);

    /// <summary>Shows the front or the back. The back is mirrored, since it is seen from behind.</summary>
    void SetMainImage(bool isFront)
    {
        IsFront = isFront;
        mainImage.Texture = isFront ? frontTexture : backTexture;
        mainImage.Uv = isFront ? Rect.Unit : new Rect(1, 0, -1, 1);
        mainImage.Object.Rect!.Resize(isFront ? frontScale : backScale);
        Array.ForEach(frontParts, part => part.Active = isFront);
    }

    void InputCheck()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Began }, ..])
        {
            movedPower = 0;
            beforeDirection = 0;
            stackTime = 0;
            startPower = 0;
        }
        else if (Input.Touches is [{ Phase: TouchPhase.Moved, Delta.X: var way }, ..])
            (movedPower, direction) = (way * way, Math.Sign(way));
    }

    void SetRotate(float seconds)
    {
        if (direction != 0)
        {
            Angle -= direction * seconds * speed * (ignoreMovePower ? 1 : movedPower);
            beforeDirection = beforeDirection == 0 ? direction : beforeDirection;
        }
        else if (isEscalating && movedPower > 0)
        {
            Angle -= beforeDirection * seconds * speed * movedPower;
            startPower = stackTime == 0 ? movedPower * seconds : startPower;
            float braking = float.Lerp(startPower, 0, escalatingCurve.At(Math.Min(1, stackTime / escalatingPercent)));
            movedPower = braking > 0 ? movedPower - braking : 0;
            stackTime += seconds;
        }
        else
        {
            movedPower = 0;
        }

        direction = 0;
    }
}
