namespace Glimmerix.Ui;

/// <summary>Lies behind an open list and covers everything else, even outside the window. Pressing it closes the list.</summary>
public sealed class Backdrop : Button
{
    const float Far = 2000;

    public static SceneObject Make(Action close)
    {
        SceneObject beside = SceneObject.WithRect("Beside").Filling(-Far, -Far, -Far, -Far);
        beside.Add<TouchArea>();
        return beside.Add(new Backdrop { Transition = ControlTransition.None, TakesFocus = false, Clicked = close }).Object;
    }

    /// <summary>Closes the list in front, if one is open.</summary>
    public static bool CloseList()
    {
        Backdrop? front = TouchTest.Find(default, out _)?.Object.Get<Backdrop>();
        front?.Click();
        return front != null;
    }
}
