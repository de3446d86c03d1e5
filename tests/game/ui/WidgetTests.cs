/*
 * Exercises finished widgets, from number boxes and shortened texts to switches, pickers,
 * particles and camera helpers. Most tests build a widget through a factory, set its public
 * fields, let frames pass with Step and then read positions, texts or flags. Frame counts stand
 * for time here, so the waits have to be long enough for an animation to finish, or short enough
 * to catch it under way. Callbacks are replaced by lists or captured actions, which show what was
 * told and how often.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests.Interface;

public sealed class WidgetTests : Stage
{
    public WidgetTests() => new SceneObject("Routines").Add<CoroutineTaskManager>();

    /// <summary>
    /// A value too large for its digits is held at the highest they can show, both in the pictures
    /// and in Value: 12345 in four digits becomes 9999. Padding stops at the number of digits too,
    /// so a fillZero of 5 in a box of four gives 0,001.
    /// </summary>
    [Theory]
    [InlineData(8, 0, 1234567u, "1,234,567", 1234567u)]
    [InlineData(8, 3, 0u, "000", 0u)]
    [InlineData(4, 0, 12345u, "9,999", 9999u)]
    [InlineData(4, 5, 1u, "0,001", 1u)]
    public void ANumberBoxShowsDigitsAndCommas(int digits, int fillZero, uint value, string expected, uint stored)
    {
        NumberBox box = Widgets.Number(digits, 30, Color.White);
        box.fillZero = fillZero;
        Step();
        box.SetValue(value);
        List<Sprite?> pictures = [.. box.Sprites!.Sprites!.Select(entry => entry.sprite)];
        // Sorted by x, because the order in the tree need not be the order in which the digits are
        // read.
        IEnumerable<Image> seen = box.AlignBase!.Object.GetAllInTree<Image>().OrderBy(image => image.Transform.LocalPosition.X);
        Assert.Equal((expected, stored), (string.Concat(seen.Select(Read)), box.Value));

        // A picture's index in the sprite list is the digit it shows, and an image whose sprite is
        // not in that list is read as a comma.
        string Read(Image image) => pictures.IndexOf(image.Sprite) is >= 0 and var digit ? digit.ToString() : ",";
    }

    /// <summary>
    /// The digits 25 take 80, and the sign with its padding 30 + 10, so 120 of the box's 200 are
    /// used. The 80 left over move the row by -80 for Left, by half of that for Center and not at
    /// all for Right.
    /// </summary>
    [Theory]
    [InlineData(AlignedBox.ALIGN.Left, -80)]
    [InlineData(AlignedBox.ALIGN.Center, -40)]
    [InlineData(AlignedBox.ALIGN.Right, 0)]
    public void ANumberKeepsToOneSideWithItsSign(AlignedBox.ALIGN align, float expected)
    {
        RectTransform row = SceneObject.WithRect("Row").Rect!;
        // The first element is the rightmost digit, and each further one stands 40 more to the
        // left.
        UICache[] digits = [.. Enumerable.Range(0, 4).Select(i => Part(40, -i * 40))];
        UICache minus = Part(30, 0);
        NumberBox box = Pieces.Box("Box", row).Sized(200, 40).Add(new NumberBox
        {
            align = align, alignBase = row, elems = [.. digits], signs = [minus], selectedSign = 0, signPadding = 10,
        });
        row.AnchoredPosition = default;
        Step();
        box.SetValue(25);
        // The sign's place is counted from the second digit at -40, less that digit's width of 40
        // and the padding of 10, which gives -90.
        Assert.Equal((120f, expected, -40f - 10 - 40), (box.ActualWidth, row.AnchoredPosition.X, minus.rectTransform!.AnchoredPosition.X));
        // An index of -1 selects no sign. The value is set again, though it is the same, before
        // the sign is expected to be gone.
        box.SelectedSign = -1;
        box.SetValue(25);
        Assert.False(minus.IsActive);

        UICache Part(float width, float x)
        {
            Image image = Pieces.Picture("Part", null).Sized(width, 40).At(1, 0.5f, x);
            row.Object.With(image);
            return new UICache(image.Object);
        }
    }

    /// <summary>
    /// The two dots go inside the tags that still enclose text, so these stay closed in the right
    /// order. In the last case the pair of b tags is dropped, while the size and colour tags
    /// remain.
    /// </summary>
    [Theory]
    [InlineData("Hello World", 1000, "Hello World")]
    [InlineData("Hello World", 60, "Hello ..")]
    [InlineData("<color=#FF0000><size=17>Hello World</size></color>", 60, "<color=#FF0000><size=17>Hello ..</size></color>")]
    [InlineData("<size=17><b>Hello</b> <color=#FF0000>World</color></size>", 60, "<size=17><color=#FF0000>Hello ..</color></size>")]
    public void ATextThatIsTooWideIsShortened(string text, float width, string expected)
    {
        TextExt label = SceneObject.WithRect("Text").Sized(width, 30).Add(new TextExt { showLimit = true });
        label.Text = text;
        Assert.True(label.Lines.Size.X <= width);
        Assert.Equal(expected, label.Text);
        // Setting the same long text once more must shorten it again, not return it whole.
        label.Text = text;
        Assert.Equal(expected, label.Text);
        label.Object.Sized(1000, 30);
        // Read for its effect, not its value: the lines are laid out for the new width before Text
        // is compared. The whole text must come back, so the label has to remember more than its
        // shortened form.
        _ = label.Lines;
        Assert.Equal(text, label.Text);
    }

    /// <summary>
    /// The last two numbers are the frames between confirming and being told. An immediate switch
    /// tells in the same frame, one of 0.12 seconds after 6 to 9 frames, and a time of 9 seconds
    /// does not hold the report back beyond 16 frames.
    /// </summary>
    [Theory]
    [InlineData(true, 0.12f, 0, 0)]
    [InlineData(false, 0.12f, 6, 9)]
    [InlineData(false, 9, 14, 16)]
    public void ASwitchGlidesAndTellsItsNewStateOnce(bool isImmediate, float switchTime, int earliest, int latest)
    {
        ButtonToggle toggle = Widgets.Slide("On", "Off");
        (toggle.isCallOnChangeEventImmediately, toggle.switchTime) = (isImmediate, switchTime);
        double start = toggle.follower!.LocalPosition.X;
        Action? goOn = null;
        // Keeps the action that confirms the change instead of calling it, so the switch has to
        // stand still until goOn is run.
        toggle.onPopupOpenEvent = ask => goOn = ask;
        Step();
        toggle.offItem.button!.Click();
        Step(30);
        Assert.False(toggle.IsMoving);

        // Once the player has confirmed it, nothing more is asked.
        int clicked = Clock.FrameCount;
        List<int> told = [];
        // A report of the wrong state is stored as -1, which lies below every expected range and
        // so fails the check further down.
        toggle.onValueChanged = isOn => told.Add(isOn ? Clock.FrameCount - clicked : -1);
        goOn!();
        Assert.Equal((true, false), (toggle.IsMoving, toggle.offItem.button.Interactable));
        Step(20);
        Assert.InRange(Assert.Single(told), earliest, latest);
        // The follower's two resting places mirror each other around zero, so the far one is
        // -start.
        Assert.Equal((true, false, -start), (toggle.IsOn, toggle.IsMoving, toggle.follower.LocalPosition.X));
        Assert.Equal(
            (true, false, "On"),
            (toggle.onItem.button!.Object.Active, toggle.offItem.button.Object.Active, ((Label)toggle.onItem.text!).Text));
    }

    [Fact]
    public void ExpandButtonsShowTheirStateAndKeepIconAndCaptionTogether()
    {
        ExpandButton button = Widgets.Expand(ExpandButton.ButtonType.Cyan, "Songs", "i-play", ExpandButton.PriceType.Diamond);
        Step(2);
        RectTransform icon = button.Icon!.Object.Rect!, label = button.Label!.Object.Rect!;
        // The outer edges of icon and caption must add up to 0, which means the pair is centred,
        // and the space between them must be 8.
        double left = icon.LocalPosition.X - icon.Size.X / 2, right = label.LocalPosition.X + label.Size.X / 2;
        double gap = label.LocalPosition.X - label.Size.X / 2 - icon.LocalPosition.X - icon.Size.X / 2;
        Assert.Equal((0, 8), (Math.Round(left + right, 1), Math.Round(gap, 1)));

        button.Interactable = false;
        Assert.Equal((false, true, false), (button.BasicsVisible, button.disabled!.Object.Active, button.priceLabel!.Object.Active));
        Assert.Equal(new Color32(119, 119, 119), button.TextColor);
        button.Interactable = true;
        Assert.Equal((true, false, true), (button.BasicsVisible, button.disabled.Object.Active, button.priceLabel.Object.Active));

        button.SetLayoutType(ExpandButton.LayoutType.None, forceUpdate: false);
        // None hides the icon and the caption, yet IsIcon is true, so IsIcon does not tell whether
        // an icon can be seen.
        Assert.Equal((false, false, true), (button.IconVisible, button.label!.Object.Active, button.IsIcon));
        button.SetPriceType(ExpandButton.PriceType.None, forceUpdate: false);
        Assert.False(button.priceBase!.Object.Active);
    }

    [Fact]
    public void AnExpandButtonMayBeBuiltLockedAndWithALongCaption()
    {
        ExpandButton button = Templates.Make(() =>
        {
            // The state is set inside the factory, so it has to hold in the object that
            // Templates.Make hands back.
            ExpandButton made = Widgets.Expand(ExpandButton.ButtonType.Cyan, "Everything that has come since yesterday", "i-lock");
            made.Interactable = false;
            return made;
        }).Get<ExpandButton>()!;
        Assert.Equal((false, true), (button.BasicsVisible, button.disabled!.Object.Active));
        RectTransform icon = button.Icon!.Object.Rect!, label = button.Label!.Object.Rect!;
        // However long the caption is, the pair must keep within 100 on either side of the middle,
        // with the icon starting left of the caption's centre.
        Assert.InRange(icon.LocalPosition.X - icon.Size.X / 2, -100, label.LocalPosition.X);
        Assert.InRange(label.LocalPosition.X + label.Size.X / 2, 0, 100);
    }

    [Theory]
    [InlineData(100, false)]
    [InlineData(99, true)]
    public void OnlyTitlesThatAreTooWideRunThrough(float percent, bool runs)
    {
        FlowTitle title = Widgets.Title(200, 30, Text.Row(align: TextAlign.Center));
        (title.waitTime, title.movespeed) = (0.1f, 600);
        // The first call is there to measure the text. The limit is then derived from its width,
        // and the second call lets the title decide with that limit. At exactly 100 percent the
        // text still fits and stays still.
        title.SetText("Elevator to Saturn");
        title.limitWidth = title.firstText.WantedWidth * percent / 100;
        title.SetText("Elevator to Saturn");
        Assert.Equal((runs, runs), (title.FlowAnimationOn, title.secondText.Object.Active));
        float gap = Gap();
        Step(5);
        // Five frames fall within the wait of 0.1 seconds, so a running title is still at its
        // start, while a still one is centred on half the limit.
        Assert.Equal(runs ? 0 : title.limitWidth / 2, title.firstText.Object.Rect!.AnchoredPosition.X);
        Step(100);
        // Both copies must travel together. At 600 a second a copy moves 10 in a sixtieth of a
        // second, just inside the tolerance of 11.
        Assert.Equal(gap, Gap(), 11f);

        // Arabic shows its right end first, and the rest comes from the left.
        title.SetText("أكمل ثلاث أغنيات مختلفة");
        if (runs)
        {
            Assert.Equal(title.limitWidth, End(title.firstText), 1f);
            Assert.True(End(title.secondText) < 0);
            Step(10);
            Assert.True(End(title.firstText) > title.limitWidth);
        }

        // Gives the right edge of a copy, taking its anchored x as the left edge.
        static float End(Label copy) => copy.Object.Rect!.AnchoredPosition.X + copy.WantedWidth;

        float Gap() => Math.Abs(title.secondText.Object.Rect!.AnchoredPosition.X - title.firstText.Object.Rect!.AnchoredPosition.X);
    }

    [Fact]
    public void APickerReportsWhatIsInTheMiddle()
    {
        List<string> told = [];
        PickerView picker = Templates.Make(() => PickerView.Make().Object).Get<PickerView>()!;
        // Without a callback the rows and the chosen one are stored but the picker stays hidden.
        // The next call passes null for both, which keeps them, and opens the picker because it
        // brings a callback.
        picker.Refresh(["2010", "2011", "2012"], closeCallback: null, "2011", "OK");
        Assert.False(picker.IsShown);
        picker.Refresh(args: null, told.Add, initText: null, "Choose");
        Step(2);
        Assert.Equal((true, "2011", "Choose"), (picker.IsShown, picker.holderText.Text, picker.BtnOkText.Text));
        picker.scrollRect.Choose(2);
        Step(30);
        // Closing is what reports the row in the middle, so nothing has been told before this
        // call.
        picker.OnClose(0);
        Assert.Equal(["2012"], told);
        Assert.False(picker.IsShown);
    }

    [Fact]
    public void ParticlesLiveAndGoWithoutAnythingBeingMade()
    {
        // RemainCount counts the particles still free, so 0 means that all five are in flight and
        // 5 that all have come back.
        ParticleEngine engine = Widgets.Sparks(200, 200, most: 5);
        engine.looping = false;
        engine.duration = 0.5f;
        engine.emissionRate = 1000;
        engine.particleInfo =
        [
            new ParticleCache.Info { minLifeTime = 0.2f, maxLifeTime = 0.2f, fadeOutTime = 0.1f, minSpeed = 0, maxSpeed = 0 },
            new ParticleCache.Info { probability = 0, minLifeTime = 100 },
        ];
        Step(2);
        // Counted once the engine is running. The same count after all particles have ended shows
        // that they are reused, neither made nor destroyed.
        int objects = World.Count;
        Step(4);
        Assert.Equal((0, true), (engine.RemainCount, engine.IsPlaying));
        Step(40);
        Assert.Equal((5, false, objects), (engine.RemainCount, engine.IsPlaying, World.Count));

        // Particles that have flown far out end at once.
        engine.particleInfo = [new ParticleCache.Info { minSpeed = 150, maxSpeed = 150 }];
        engine.Play();
        Step(1);
        // Five or four free means that at most one particle is still out, though the emission rate
        // could use up all five within the frame.
        Assert.InRange(engine.RemainCount, 4, 5);
    }

    /// <summary>
    /// The angle does not simply follow the shape of the screen: the widest and the narrowest one
    /// here both get less than 1920 by 1080.
    /// </summary>
    [Theory]
    [InlineData(1136, 640, 60)]
    [InlineData(1920, 1080, 25.96f)]
    [InlineData(2340, 1080, 23.51f)]
    [InlineData(1024, 768, 24.28f)]
    public void A3DCameraSeesAsMuchOnEveryScreen(int width, int height, float expected)
    {
        Screen.Set(new Vector2(width, height));
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Add(new CameraFOV { cam = camera });
        Step();
        Assert.Equal(expected, camera.FieldOfView, 0.01f);
        Screen.Set(new Vector2(1136, 640));
    }

    /// <summary>
    /// The slide starts at x = 7, so 7 after half a turn means that nothing was moved, while no
    /// turn at all does write 0. The height of 3 must stay in every case.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(90, -50)]
    [InlineData(-90, 50)]
    [InlineData(180, 7)]
    public void OneThingSlidesWhileAnotherTurns(float degrees, float expected)
    {
        RectTransform turning = SceneObject.WithRect("A").Rect!, sliding = SceneObject.WithRect("B").Rect!;
        sliding.AnchoredPosition = new Vector2(7, 3);
        turning.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));
        turning.Object.Add(new MoveFromRotate { targetA = turning, targetB = sliding });
        Step();
        Assert.Equal((expected, 3), (MathF.Round(sliding.AnchoredPosition.X, 2) + 0, sliding.AnchoredPosition.Y));
    }
}
