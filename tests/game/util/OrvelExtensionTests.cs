/*
 * Tests a broad set of helpers: hiding, searching a scene tree, setting single coordinates,
 * colours, screen stretch, packaged paths and clip control. The tests don't depend on one another;
 * Tree builds the hierarchy for the search tests in the order of its paths, and that order decides
 * which match comes first. Mark is an empty component that gives the helpers something to find.
 * Screen is static, so the test that changes it sets it back.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class OrvelExtensionTests : Stage
{
    sealed class Mark : ManagedComponent;

    /// <summary>Makes a tree from lines such as "a/b": the last name is made below the others.</summary>
    static SceneObject Tree(params string[] paths)
    {
        var root = new SceneObject("root");
        foreach (string path in paths)
        {
            int slash = path.LastIndexOf('/');
            // Find returns the parent made by an earlier path, so parents must be listed before
            // their children.
            _ = new SceneObject(path[(slash + 1)..], slash < 0 ? root.Transform : root.Transform.Find(path[..slash]));
        }

        return root;
    }

    [Fact]
    public void HidingMovesOutOfViewAndBack()
    {
        Mark mark = OrvelExtension.CreateObject<Mark>("mark", new Vec3(5, 900_000));
        mark.Hide();
        mark.Hide();
        // Hide changes position, not activity. The second call must not take 2,000,000 as the
        // place to return to, or Show would bring back the hidden position.
        Assert.Equal((new Vec3(5, 2_000_000), false, true), (mark.CachedTransform.LocalPosition, mark.IsShown, mark.IsActivate));

        mark.Inactive();
        mark.Active();
        Assert.False(mark.IsShown);
        mark.Show();
        mark.Show();
        Assert.Equal((new Vec3(5, 900_000), true), (mark.CachedTransform.LocalPosition, mark.IsShown));

        mark.Object.DestroyNow();
        mark.Hide();
        Assert.Equal((false, false), (mark.IsShown, mark.IsActivate));
        Assert.True(OrvelExtension.IsHideTransform(null));
    }

    [Fact]
    public void FindsByPathAndByName()
    {
        SceneObject root = Tree("a", "b", "a/x1", "a/x1/deep", "b/deep", "b/x2");
        Mark mark = root.Add<Mark>();
        Assert.Same(mark, root.FindComponent<Mark>(""));
        Assert.Null(root.FindComponent<Mark>("a/x1"));
        Assert.Null(root.FindObject("a/none"));
        Assert.Equal("root/a/x1/deep", mark.FindTransform("a/x1/deep")!.GetHirarchyPath());
        // Skip drops leading names but keeps the last one: 2 leaves x1/deep, 9 still leaves deep.
        Assert.Equal(["x1/deep", "deep"], new[] { 2, 9 }.Select(skip => root.FindObject("a/x1/deep")!.GetHirarchyPath(skip)));

        // A branch is searched to its end before the next one.
        Assert.Equal("root/a/x1/deep", root.Transform.Search("deep")!.GetHirarchyPath());
        Assert.Equal("b", root.Transform.Search("b")!.Object.Name);
        Assert.Equal(["x1", "x2"], root.Transform.SearchPartialAll("x").Select(found => found.Object.Name));
        // FindPartialAll looks at direct children only, here a and b, whereas SearchPartialAll
        // goes through the whole tree.
        Assert.Empty(root.Transform.FindPartialAll("x"));
        Assert.Equal(2, root.Transform.SearchAll("deep").Length);

        root.DestroyNow();
        Assert.Null(mark.FindTransform("a"));
    }

    [Fact]
    public void FindsTheHighestAndTheFirstOfEachBranch()
    {
        SceneObject root = Tree("a", "a/b", "a/b/c", "d", "e");
        Mark[] marks = new[] { "a", "a/b", "a/b/c", "d" }.Select(path => root.FindObject(path)!.Add<Mark>()).ToArray();
        root.FindObject("d")!.Active = false;
        Assert.Same(marks[0], marks[2].GetComponentInParentRoot<Mark>());
        // A branch is left at its first Mark, so b and c below a are not returned; d is inactive
        // and skipped. With childrenOnly the object itself doesn't count.
        Assert.Equal([marks[0]], root.GetComponentsInFirstChildren<Mark>(childrenOnly: false, includeInactive: false));
        Assert.Equal([marks[0], marks[3]], root.GetComponentsInFirstChildren<Mark>(childrenOnly: true, includeInactive: true));
        Assert.Equal([marks[1]], marks[0].GetComponentsInFirstChildren<Mark>(childrenOnly: true, includeInactive: false));
    }

    [Fact]
    public void ChangesSingleCoordinates()
    {
        var flat = SceneObject.WithRect("flat");
        RectTransform rect = flat.Rect!;
        rect.SetLocalPositionXY(3, 4);
        rect.SetSizeDeltaHeight(7);
        Assert.Equal((new Vector2(3, 4), new Vector2(100, 7)), (rect.AnchoredPosition, rect.SizeDelta));

        Transform place = new SceneObject("place").Transform;
        place.SetLocalPositionYZ(2, 3);
        place.MultiplyLocalPositionXZ(5, 5);
        place.MultiplyLocalScaleXY(2, 3);
        place.SetWidth(9);
        // SetWidth replaces the x scale of 2 with 9, while the Multiply calls work on the current
        // value: z 3 * 5 = 15.
        Assert.Equal((new Vec3(0, 2, 15), new Vector3(9, 3, 0)), (place.LocalPosition, place.LocalScale));
    }

    [Fact]
    public void ReadsColoursAndRounds()
    {
        // Digits are read as red, green, blue, alpha, with or without 0x; hexadecimal 88 is 136.
        Assert.Equal(
            [new Color32(255, 136, 0), new Color32(255, 136, 0)], new[] { "FF8800FF", "0xff8800ff" }.Select(OrvelExtension.ToColor32));
        Assert.Throws<FormatException>(() => OrvelExtension.ToColor32("red"));
        Assert.Equal(1.23f, OrvelExtension.Floor(1.239f, 2));
    }

    [Fact]
    public void TheScreenStretchesOneAxis()
    {
        Screen.Set(new Vector2(2000, 1000));
        // At 2:1, a 5 by 5 area needs double width; 40 by 10 is already wider than that, so its
        // height doubles to 20.
        Assert.Equal(
            [new Vector2(2, 1), new Vector2(1, 2)],
            [OrvelExtension.CalcExpandAspectScale(new(5, 5)), OrvelExtension.CalcExpandAspectScale(new(40, 10))]);
        Screen.Set(new Vector2(1136, 640));
    }

    [Fact]
    public void InstalledFilesHaveAPackagedCopy()
    {
        Assert.Equal(AppPaths.Packaged + "/gx/image/a.png", OrvelExtension.ToBuiltInPath(AppPaths.Persistent + "/asiudgasg/asodhsg/a.png"));
        Assert.Equal(AppPaths.Packaged + "/bgm/a.png", OrvelExtension.ToBuiltInPath(AppPaths.Cache + "/yhiujhtghuhyth//a.png"));
        Assert.Equal(AppPaths.Packaged + "/a", OrvelExtension.ToBuiltInPath(AppPaths.Packaged + "/a"));
        // This path merely begins with the same characters as the data folder; it lies in a
        // sibling folder, so it has no packaged copy.
        Assert.Null(OrvelExtension.ToBuiltInPath(AppPaths.Persistent + "2/a"));
        Assert.StartsWith("file:///", OrvelExtension.ToBuiltInUrl(AppPaths.Persistent + "/a"));
    }

    [Fact]
    public void TheDataFolderIsNeverRenamed()
    {
        string name = "/" + Path.GetFileName(AppPaths.Persistent);
        Assert.Equal(name, new ChangeFolderName().Conversion(name, originToChaos: true));
    }

    [Fact]
    public void ClipsPlayAndStopByForce()
    {
        var made = SceneObject.WithRect("made");
        ClipPlayer player = made.Add<ClipPlayer>().Add(new Clip("grow", 1).Scale("", new(0, 1), new(1, 3)));
        player.ForcePlay(0.5f);
        Assert.Equal((true, 2f), (player.IsPlaying, made.Transform.LocalScale.X));
        player.ForceStop(rewind: false);
        // ForceStop also disables the player, and without rewind the pose at 0.5 stays: halfway
        // from 1 to 3 is 2.
        Assert.Equal((false, false, 2f), (player.IsPlaying, player.Enabled, made.Transform.LocalScale.X));
        player.ForcePlay(rewind: true);
        Assert.Equal((true, 1f), (player.IsPlaying, made.Transform.LocalScale.X));
        player.ForcePlay(0.5f);
        player.ForceStop(rewind: true);
        Assert.Equal((false, 1f), (player.IsPlaying, made.Transform.LocalScale.X));
        OrvelExtension.ForcePlay(anim: null, rewind: true);
    }
}
