/*
 * Checks that a callback that throws is logged, and stops neither the other listeners nor the
 * drawing. Listeners for the Return key, a clip, a mesh's draw and the screen's size throw through
 * Fail, which notes who was called before it throws. The change of size calls its listeners at
 * once; the others follow in the frame that Shoot takes.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class GuardedTests : Studio
{
    [Fact]
    public void AListenerThatFailsStopsNeitherTheFrameNorTheOthers()
    {
        LoggedExceptions.Expect("InvalidOperationException");
        List<string> heard = [];
        var place = SceneObject.WithRect("field", Sheet.Transform);
        place.Rect!.Fill();
        place.Add<Image>().Color = new Color32(255, 0, 0);
        InputBox field = place.Add<InputBox>();
        field.Submitted = _ => Fail("enter");
        field.Focus();
        Input.Report(new InputEvent(InputKind.KeyDown) { Key = Key.Return });

        ClipPlayer player = place.Add<ClipPlayer>();
        player.Clip = new Clip("clip", 1).At(0, _ => Fail("clip")).At(0, _ => heard.Add("clip's second"));
        player.Play();
        new SceneObject("mesh").Add<MeshRenderer>().BeforeDraw += () => Fail("before draw");

        Vector2 size = Screen.Size;
        // Kept in variables so that the same delegates can be removed again before the size is set
        // back, which would otherwise add to heard.
        Action fails = () => Fail("resized"), hears = () => heard.Add("resized, second");
        Screen.Changed += fails;
        Screen.Changed += hears;
        Log.ToConsole = false;
        Screen.Set(size - Vector2.One);
        Screen.Changed -= fails;
        Screen.Changed -= hears;
        Screen.Set(size);
        Texture picture = Shoot();
        Log.ToConsole = true;

        // Four listeners throw, so four complaints are due, and the red pixel shows that the field
        // was still drawn.
        Assert.Equal(["resized", "resized, second", "enter", "clip", "clip's second", "before draw"], heard);
        Assert.Equal(4, Complaints.Count);
        Assert.Equal(255, picture.GetPixel(500, 300).R);

        void Fail(string who)
        {
            heard.Add(who);
            throw new InvalidOperationException(who);
        }
    }
}
