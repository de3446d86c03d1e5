/*
 * Checks the arithmetic of places: transforms under moved, turned and scaled parents, rectangles
 * that stretch, and rays cast from a camera. Expected values are worked out by hand, and Close
 * compares points with a small tolerance. Two tests go very far from the origin, where single
 * precision would lose the answer.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class PlaceTests : Stage
{
    [Fact]
    public void HidingAMillionUnitsAwayAndBackLosesNothing()
    {
        SceneObject parent = SceneObject.WithRect("parent"), child = SceneObject.WithRect("child", parent.Transform);
        child.Rect!.AnchoredPosition = new Vector2(0.1f, 0.3f);
        Vec3 before = child.Transform.LocalPosition;
        // At this distance neighbouring floats are 0.125 apart, so 0.3 would come back as 0.25 if
        // the place were held in one.
        child.Transform.LocalPosition += new Vec3(0, 1_100_000);
        child.Transform.LocalPosition -= new Vec3(0, 1_100_000);
        Assert.Equal(before.Y, child.Transform.LocalPosition.Y, 6);
        Assert.Equal(0.3f, child.Rect.AnchoredPosition.Y, 5);
    }

    [Fact]
    public void WorldPlacesFollowParentsAndComeBack()
    {
        Transform a = new SceneObject("a").Transform;
        a.LocalPosition = new Vec3(10, 0);
        a.LocalAngle = 90;
        a.LocalScale = new Vector3(2, 2, 1);
        Transform b = new SceneObject("b", a).Transform;
        b.LocalPosition = new Vec3(3, 1);
        // (3, 1) is doubled to (6, 2), turned by 90 degrees to (-2, 6) and moved by 10 to (8, 6).
        Close(new Vec3(8, 6), b.Position);
        Close(new Vec3(3, 1), a.ToLocal(b.Position));

        Transform c = new SceneObject("c").Transform;
        b.SetParent(c);
        // A new parent leaves the place in the world alone. As c lies at the origin, the local
        // values become those of the world.
        Close(new Vec3(8, 6), b.LocalPosition);
        Assert.Equal(90, b.LocalAngle, 3);
        Assert.Equal(2, b.LocalScale.X, 3);

        b.Position = new Vec3(1, 2, 3);
        Close(new Vec3(1, 2, 3), b.Position);
        // c is the parent of b, so this would close a circle.
        Assert.Throws<InvalidOperationException>(() => c.SetParent(b));
    }

    [Fact]
    public void FlattenedThingsStillAnswerWhereAPointLies()
    {
        Transform flat = new SceneObject("flat").Transform;
        flat.LocalScale = new Vector3(2, 2, 0);
        flat.LocalPosition = new Vec3(4, 0);
        // A depth scale of 0 cannot be undone, yet X and Y still can: (10 - 4) / 2 = 3 and 10 / 2
        // = 5.
        Close(new Vec3(3, 5), flat.ToLocal(new Vec3(10, 10)));
    }

    [Fact]
    public void RectanglesStretchWithTheirParent()
    {
        RectTransform parent = SceneObject.WithRect("parent").Rect!;
        parent.Resize(200, 100);
        RectTransform child = SceneObject.WithRect("child", parent).Rect!.Fill(10, 20, 30, 40);
        // The margins are left, bottom, right and top: 200 - 10 - 30 = 160 and 100 - 20 - 40 = 40.
        // The centre shifts by half their difference, (10 - 30) / 2 = -10, whatever the parent's
        // width.
        Assert.Equal(new Vector2(160, 40), child.Size);
        Close(new Vec3(-10, -10), child.LocalPosition);

        parent.Resize(400, 100);
        Assert.Equal(new Vector2(360, 40), child.Size);
        Close(new Vec3(-10, -10), child.LocalPosition);
    }

    [Fact]
    public void ChildrenCanLeaveWhileTheyAreWalked()
    {
        Transform parent = new SceneObject("p").Transform;
        for (int i = 0; i < 5; i++)
            _ = new SceneObject(i.ToString(), parent);

        string seen = "";
        foreach (Transform child in parent)
        {
            seen += child.Object.Name;
            if (child.Object.Name is "1" or "2")
                child.Object.DestroyNow();
        }

        // Destroying the current child makes the walk neither skip nor repeat one.
        Assert.Equal("01234", seen);
        Assert.Equal("3", parent[1].Object.Name);
        Assert.Same(parent[1], parent.Find("3"));
        Assert.Null(parent.Find("3/x"));
    }

    /// <summary>
    /// At 500 million, floats are 32 apart, more than the width of a box.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(500_000_000)]
    public void ARayMeetsTheNearestBoxThatItsCameraSeesHoweverFarOff(double away)
    {
        Camera camera = new SceneObject("eye").Add(new Camera { CullingMask = 1 << 5 });
        camera.Transform.LocalPosition = new Vec3(away, 0, -10);
        // The hidden box is the nearest, but lies on layer 6 while the camera sees only layer 5.
        // The boxes reach 5 to each side, so 4.5 meets one and 5.5 does not.
        BoxCollider hidden = Box(z: 0, layer: 6), near = Box(z: 2, layer: 5), far = Box(z: 5, layer: 5);

        Assert.Same(near, Met(0));
        Assert.Same(near, Met(4.5f));
        Assert.Null(Met(5.5f));
        near.Transform.LocalPosition += new Vec3(1_100_000, 0);
        Assert.Same(far, Met(0));
        far.Enabled = false;
        Assert.Null(Met(0));
        // -1 sets every bit, so layer 6 is seen as well.
        camera.CullingMask = -1;
        Assert.Same(hidden, Met(0));

        BoxCollider? Met(float x) => Rays.Cast(camera, Screen.Size / 2 + new Vector2(x, 0), out RayHit hit) ? hit.Collider : null;

        BoxCollider Box(double z, int layer)
        {
            var place = new SceneObject("box") { Layer = layer };
            place.Transform.LocalPosition = new Vec3(away, 0, z);
            return place.Add(new BoxCollider { Size = new Vector3(10, 10, 0) });
        }
    }

    static void Close(Vec3 expected, Vec3 actual) =>
        Assert.True(Vec3.Distance(expected, actual) < 1e-4, $"{actual} instead of {expected}");
}
