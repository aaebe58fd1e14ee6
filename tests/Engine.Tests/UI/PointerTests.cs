/*
 * Drives buttons, scrolling lists, toggles and the joystick with fed input and checks which of
 * them takes a press or a drag. The helpers at the end build the controls, and all buttons made by
 * them add to one click count. Input goes in through the base class, which runs a frame after each
 * state, so a drag is a series of points with the pointer left down until it is let go. Time
 * matters as much as place: a control has to have been in view for a moment before a press on it
 * counts, so tests wait first, or tap at once to check that very rule.
 */
namespace Duskmere.Engine.Tests;

public sealed class PointerTests : WidgetTest
{
    /// <summary>
    /// Shared by all buttons of a test. xUnit makes a new instance for each case, so it starts at
    /// zero.
    /// </summary>
    private int clicks;

    [Theory]
    [InlineData("nothing", 1)]
    [InlineData("not interactable", 0)]
    [InlineData("locked group", 0)]
    [InlineData("covered", 0)]
    [InlineData("covered by a group that lets the pointer through", 1)]
    [InlineData("covered by a lower canvas", 1)]
    [InlineData("clipped", 0)]
    [InlineData("outside a cut-out", 0)]
    [InlineData("inside a cut-out", 1)]
    [InlineData("scaled to nothing", 0)]
    public void A_tap_reaches_a_button_unless_something_is_in_the_way(string obstacle, int expected)
    {
        // The holder is smaller than the button in it. The tap at (60, 30) lies within the
        // button's 200 by 100 but outside the holder's 20 by 20, so clipping to the holder, or a
        // cut-out around it, must keep the tap away.
        var holder = BoxIn(Screen, 20, 20);
        var button = ButtonIn(holder.Node);
        var cover = new Image { Mode = ImageMode.Backdrop, BlocksPointer = true };
        button.Interactable = obstacle != "not interactable";
        holder.Node.Add(new Group { Interactable = obstacle != "locked group" });
        holder.Clips = obstacle == "clipped";
        holder.Node.LocalScale = obstacle == "scaled to nothing" ? Vector2.Zero : Vector2.One;
        // Has to be asked before the next branch, as the lower canvas case also starts with
        // "covered".
        if (obstacle.EndsWith("canvas"))
            BoxIn(Scene.Add(Canvas.Create("Lower", -1).Node), 0, 0, cover);
        else if (obstacle.StartsWith("covered"))
            BoxIn(Screen, 0, 0, cover, new Group { BlocksPointer = obstacle == "covered" });
        if (obstacle.EndsWith("cut-out"))
            BoxIn(Screen, 0, 0, new CutOut { Target = obstacle.StartsWith("inside") ? button.Box : holder });

        Viewport.Pixels = new(1600, 900);
        Tap(60, 30);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void What_fades_out_is_out_of_reach_at_once()
    {
        var holder = BoxIn(Screen, 0, 0, new Group { FadeSeconds = 0.2f });
        ButtonIn(holder.Node).Node.Add(new Image());
        RunAndDraw(0.3f);
        holder.Node.Hide();
        // Half of the fade of 0.2 seconds has gone by, so the button is still drawn at about half
        // strength. The tap that follows must miss it all the same.
        Assert.InRange(RunAndDraw(0.1f), 0.3f, 0.7f);
        TapAtOnce(0, 0);
        Assert.Equal((0, 0), (clicks, RunAndDraw(0.2f)));

        // What went behind a hidden screen is not seen to go as that comes back.
        holder.Node.Show();
        RunAndDraw(0.3f);
        Screen.Hide();
        holder.Node.Hide();
        RunAndDraw(0.1f);
        Screen.Show();
        // After 0.02 seconds a fade that had just begun would still be nearly opaque, so zero
        // shows that none was started.
        Assert.Equal(0, RunAndDraw(0.02f));

        float RunAndDraw(float seconds)
        {
            var list = new DrawList();
            // Draws after every frame, as the game would, and returns the strongest tint of the
            // last one. With nothing drawn the result is 0.
            for (float end = Clock.RealTime + seconds; Clock.RealTime < end; )
            {
                RunFrames();
                list.Clear();
                Canvas.DrawAll(list);
            }
            return list.Quads.ToArray().Select(quad => quad.Paint.Tint.A).DefaultIfEmpty().Max();
        }
    }

    [Fact]
    public void A_drag_scrolls_instead_of_clicking_and_springs_back_from_the_end()
    {
        var view = ListOf(1000);
        ButtonIn(view.Content.Node).Box.Stretch(Axes.Both);

        Hold(new(0, 0), new(0, 100), new(0, 150));
        Assert.Equal(150, view.Distance.Y, 0.1);
        Feed(Input.Latest with { Wheel = -1 });
        // The hand goes 300 back from a distance of 150, which pulls the list beyond its
        // beginning. After release it has to spring back to 1, the top, while 0 is the end.
        Hold(new Vector2(0, -150));
        LetGo();
        Assert.True(view.Distance.Y < 0);
        RunFor(2);
        Assert.Equal((0, 1), (clicks, view.NormalizedY));

        // Also from beside the column of a wide window.
        Viewport.Pixels = new(2560, 1080);
        Feed(new InputState { Pointer = new(300, 600), Wheel = -20 });
        RunFor(3);
        Assert.Equal(0, view.NormalizedY, 0.001);

        // A screen that shows a place in it is not carried on.
        Feed(Input.Latest with { Wheel = 2 });
        // The wheel has just set the list going upwards. Setting a position must end that motion,
        // or the list would leave the end again within the second.
        view.NormalizedY = 0;
        RunFor(1);
        Assert.Equal(0, view.NormalizedY, 0.001);
    }

    [Fact]
    public void A_row_inside_a_page_takes_only_sideways_drags()
    {
        var page = ListOf(1000);
        var row = new ScrollView { Horizontal = true, Vertical = false };
        row.Content = BoxIn(BoxIn(page.Content.Node, 400, 1000, row).Node, 2000, 1000);
        row.NormalizedPosition = Vector2.Zero;
        var start = row.Content.Offset;

        // The drag is steep, so the page takes all of it and the row must not move even by the 5
        // sideways. The second drag is the reverse case: going 100 to the left raises the row's
        // distance by 100.
        Hold(new(0, 0), new(5, 100));
        Assert.Equal((100, start), (MathF.Round(page.Distance.Y), row.Content.Offset));
        LetGo();
        Hold(new(0, 0), new(-100, 5));
        Assert.Equal(100, row.Distance.X, 0.1);
    }

    /// <summary>What lies in a row of a scrolling page is aslant of the page's way as easily.</summary>
    [Theory]
    [InlineData(false, false, 24, 85)]
    [InlineData(false, false, 24, -85)]
    [InlineData(false, false, 60, 50)]
    [InlineData(false, true, 24, 85)]
    [InlineData(true, false, 24, 85)]
    public void A_drag_aslant_scrolls_and_presses_nothing(bool isSideways, bool isInRow, float aside, float way)
    {
        var list = ListOf(1000);
        (list.Horizontal, list.Vertical) = (isSideways, !isSideways);
        list.Content.Extent = new(1000);
        // Starting halfway leaves 300 to scroll in both directions, so 85 either way meets no end.
        list.NormalizedPosition = new(0.5f);
        var parent = list.Content.Node;
        if (isInRow)
        {
            var row = new ScrollView { Horizontal = true, Vertical = false };
            row.Content = BoxIn(BoxIn(parent, 400, 1000, row).Node, 2000, 1000);
            parent = row.Content.Node;
        }
        // The button fills the whole content, so the pointer is over it from press to release, and
        // it is the scrolling that has to stop the click.
        ButtonIn(parent).Box.Extent = new(1000);
        RunFor(1);
        var start = list.Distance;

        // Goes aside first and then along the list's way, which tempts a row inside it and the
        // button. The list must still move by the full way, counted from the press, and not at all
        // across. Sideways lists get the same points with x and y swapped, and their distance
        // grows as the pointer goes left.
        Vector2[] points = [new(0, 0), new(aside, 0), new(aside, way / 3), new(aside, way)];
        Hold(isSideways ? [.. points.Select(point => new Vector2(point.Y, point.X))] : points);
        Assert.Equal(isSideways ? new(-way, 0) : new(0, way), Vector2.Round(list.Distance - start));
        LetGo();
        Assert.Equal(0, clicks);
    }

    /// <summary>Who has thrown a list only stops it, and who turns the wheel is where he wants to be.</summary>
    [Theory]
    [InlineData("throw", 0.2f, 0)]
    [InlineData("throw", 2, 1)]
    [InlineData("wheel", 0.05f, 1)]
    [InlineData("throw, wheel", 0.05f, 1)]
    [InlineData("wheel, throw", 0.2f, 0)]
    public void A_press_stops_a_gliding_list_and_is_heard_unless_that_was_thrown(
        string moves,
        float pause,
        int expected
    )
    {
        var list = ListOf(10000);
        ButtonIn(list.Content.Node).Box.Stretch(Axes.Both);
        Input.FeedPointer(Vector2.Zero, down: false);
        RunFor(1);
        // The last move decides. A wheel turn after a throw lets the press through, a throw after
        // a wheel turn does not, and a throw that has had two seconds to run out no longer
        // matters.
        foreach (var move in moves.Split(", "))
            if (move == "wheel")
                Feed(Input.Latest with { Wheel = -3 });
            else
            {
                Hold(new(0, 0), new(0, 30), new(0, 60), new(0, 90));
                LetGo();
            }
        RunFor(pause);
        var way = list.Distance.Y;
        Hold(Vector2.Zero);
        RunFor(0.5f);
        // The distance was read before the press, so this shows that the list stops under the
        // finger and stays there while it is held.
        Assert.Equal(way, list.Distance.Y, 12);
        LetGo();
        Assert.Equal(expected, clicks);
    }

    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(0.6f, 1)]
    public void What_the_wheel_brings_takes_a_press_once_it_can_have_been_seen(float after, int expected)
    {
        // The button lies in the middle.
        ButtonIn(ListOf(2200).Content.Node);
        Input.FeedPointer(Vector2.Zero, down: false);
        RunFor(1);
        // The button's middle is 1100 below the top of the content and the view's middle 200, so
        // the list has to travel 900 to bring it under the pointer.
        Feed(Input.Latest with { Wheel = -5 });
        RunFor(after);
        // Tap would wait for a glance first and so spoil the short pause being tested.
        TapAtOnce(0, 0);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void Who_turns_to_another_window_presses_nothing()
    {
        ButtonIn(Screen);
        RunFor(1);
        Hold(Vector2.Zero);
        Loop.SetAppFocused(false);
        // The release comes while the window has no focus and must not finish the press. The tap
        // afterwards shows that the button is not left stuck.
        LetGo();
        Loop.SetAppFocused(true);
        Assert.Equal(0, clicks);
        Tap(0, 0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_recycling_list_shows_the_right_items_with_a_handful_of_cells()
    {
        var view = ListOf(0);
        var list = view.Node.Add(new RecyclingList { Cell = BoxIn(view.Content.Node, 400, 90).Node, Spacing = 10 });
        list.Cell.Hide();
        list.CellShown.Add((cell, index) => cell.Name = $"Item {index}");
        list.Reload(1000);
        // Puts item 700 in the middle of the view, where the point (0, 0) lies. Cells stand 100
        // apart in a view of 400, so about five are needed at a time, however many items there
        // are.
        list.JumpTo(700, 0.5f);

        Assert.Equal("Item 700", list.Shown.Values.Single(cell => cell.Box().Contains(Vector2.Zero)).Name);
        Assert.InRange(view.Content.Node.Children.Count, 5, 7);
        // The list is still scrolled far down when it shrinks to two items, and it has to come
        // back to show them.
        list.Reload(2);
        Assert.Equal([0, 1], list.Shown.Keys.Order());
    }

    [Fact]
    public void A_toggle_group_keeps_exactly_one_on()
    {
        var group = BoxIn(Screen, 400, 100, new RowLayout()).Node.Add<ToggleGroup>();
        Toggle left = new() { Group = group },
            right = new() { Group = group };
        BoxIn(group.Node, 200, 100, left);
        BoxIn(group.Node, 200, 100, right);

        Tap(-100, 0);
        Tap(100, 0);
        // A second tap on the toggle that is on must not turn it off, or the group would have
        // none.
        Tap(100, 0);
        Assert.Equal((false, true), (left.IsOn, right.IsOn));
    }

    [Fact]
    public void The_joystick_follows_the_pointer_while_held_and_the_keys_otherwise()
    {
        var stick = JoystickIn(Screen);
        Feed(new InputState { Keys = Key.W | Key.Right });
        // Two keys at once still give a length of 1, not the 1.414 of their plain sum.
        Assert.Equal((45, 1), (MathF.Round(stick.Direction.Angle), MathF.Round(stick.Direction.Length(), 3)));
        Hold(new(200, -300), new(-100, -300));
        Assert.Equal(-Vector2.UnitX, stick.Direction);
        Viewport.Pixels = new(2560, 1080);
        RunFrames();
        // The pointer is still down in this state. A change of the window's size ends the hold,
        // and the finger that stayed down must not take the stick up again.
        Feed(Input.Latest);
        Assert.False(stick.IsHeld);
        stick.Node.Hide();
        Feed(new InputState { Stick = new(0.1f, 0) });
        Assert.Equal(Vector2.Zero, stick.Direction);
    }

    [Fact]
    public void The_joystick_turns_round_soon_after_a_long_drag_and_rests_with_the_hand()
    {
        var stick = JoystickIn(Screen);
        Hold(new(0, 0), new(5, 0));
        Assert.Equal((true, false), (stick.IsHeld, stick.Pad.Node.IsActive));
        // The radius is 100, so the pad is dragged behind a pointer at 300 until its middle is at
        // 200. That is why points around 200 are at rest and 170 already steers left; a pad left
        // at 0 would still steer right.
        Hold(new(150, 0), new(300, 0), new(290, 0));
        Assert.Equal((Vector2.UnitX, true), (Vector2.Round(stick.Direction), stick.Pad.Node.IsActive));
        Hold(new(202, 3), new(198, -3));
        Assert.Equal(Vector2.Zero, stick.Direction);
        Hold(new Vector2(170, 0));
        Assert.Equal(-1, MathF.Sign(stick.Direction.X));
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("another control", true)]
    [InlineData("a list that goes sideways", true)]
    [InlineData("a list", false)]
    [InlineData("a slider", false)]
    [InlineData("a screen", false)]
    public void A_drag_that_begins_on_a_control_steers_unless_something_else_takes_it(string around, bool steers)
    {
        var stick = JoystickIn(Screen);
        var list = ListOf(800);
        // In the list the button lies at the middle of 800 of content hung from the view's top, so
        // the drag is measured from wherever the button really is.
        var parent = around.Contains("list") ? list.Content.Node : Screen;
        (list.Horizontal, list.Vertical) = (around.EndsWith("sideways"), !around.EndsWith("sideways"));
        list.Node.SetActive(around.Contains("list"));
        if (around == "a screen")
            BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true });
        var button = ButtonIn(parent);
        var from = button.Node.Box().ScreenBounds.Center;
        if (around == "another control")
            ButtonIn(Screen).Node.Box().Offset = from + new Vector2(0, 100);
        if (around == "a slider")
            BoxIn(Screen, 200, 100, new Slider());

        // A move of 30 does not yet decide between press and drag. At 100 the stick takes over and
        // centres its pad on the point of the press, not on the point where it took over, so it is
        // fully deflected at once.
        Hold(from, from + new Vector2(0, 30));
        Assert.False(stick.IsHeld);
        Hold(from + new Vector2(0, 100));
        Assert.Equal((steers, steers), (stick.IsHeld, stick.Direction.Y > 0.9f));
        if (steers)
            Assert.Equal(from, stick.Pad.ScreenBounds.Center);
        LetGo();
        Assert.Equal((false, Vector2.Zero), (stick.IsHeld, stick.Direction));
        Assert.Equal(0, clicks);
    }

    /// <summary>A screen has come over the stick. Who drags there steers on, and who has come there by a click does not.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_steers_chooses_nothing_where_he_lets_go(bool hasClicked)
    {
        JoystickIn(Screen);
        var door = ButtonIn(Screen);
        Hold(new(0, -300), new(0, -200));
        // Made while the stick is held. In the first case it is there when the player lets go, in
        // the other it is opened afterwards by a click on the door.
        var screen = BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true }).Node;
        screen.SetActive(!hasClicked);
        LetGo();
        if (hasClicked)
        {
            Tap(0, 0);
            door.Node.Hide();
            screen.Show();
        }
        var card = ButtonIn(screen);
        card.Box.Extent = new(900, 300);
        // Forgets the click on the door, so that the presses on the card are counted alone.
        clicks = 0;
        RunFor(1);
        // This drag of 200 begins and ends on the card. Right after steering it is taken as more
        // steering and chooses nothing, but after a click it is a press. The short drag a second
        // later counts in both cases.
        Hold(new(-100, 0), new(0, 0), new(100, 0));
        LetGo();
        Assert.Equal(hasClicked ? 1 : 0, clicks);
        RunFor(1);
        Hold(new(-20, 0), new(20, 0));
        LetGo();
        Assert.Equal(hasClicked ? 2 : 1, clicks);
    }

    [Fact]
    public void A_key_presses_while_the_pointer_steers()
    {
        var stick = JoystickIn(Screen);
        ButtonIn(Screen).Select();
        RunFor(1);
        Hold(new(0, -300), new(0, -200));
        // Keeps the pointer down while the key goes down and up, so the button is pressed by the
        // key and the stick must neither let go nor turn.
        Feed(Input.Latest with { Keys = Key.Enter });
        Feed(Input.Latest with { Keys = Key.None });
        Assert.Equal((1, true, Vector2.UnitY), (clicks, stick.IsHeld, Vector2.Round(stick.Direction)));
    }

    [Fact]
    public void A_click_in_the_middle_of_a_move_is_no_drag()
    {
        JoystickIn(Screen);
        ButtonIn(Screen);
        RunFor(Aim.Glance);
        // The pointer travels 30 between press and release, too little to be taken from the button
        // by the stick beneath it.
        Hold(new(-15, 0), new(15, 0));
        LetGo();
        Assert.Equal(1, clicks);
    }

    private Joystick JoystickIn(Node parent)
    {
        var stick = new Joystick { Radius = 100, CoversWindow = true };
        stick.Pad = BoxIn(BoxIn(parent, 1000, 1800, stick).Node);
        stick.Knob = BoxIn(stick.Pad.Node);
        // Comes after pad and knob are assigned, so the stick starts out at rest with both of
        // them.
        stick.Release();
        return stick;
    }

    private Button ButtonIn(Node parent)
    {
        var button = BoxIn(parent, 200, 100).Node.Add(new Button { Role = Role.Choice });
        button.Clicked.Add(() => clicks++);
        return button;
    }

    /// <summary>
    /// The view is 400 high, so there is length minus 400 to scroll. The content hangs from the
    /// view's top edge, which makes a new list begin at its beginning.
    /// </summary>
    private ScrollView ListOf(float length)
    {
        var view = new ScrollView();
        view.Content = BoxIn(BoxIn(Screen, 400, 400, view).Node, 400, length);
        view.Content.Anchor(new(0.5f, 1));
        return view;
    }
}
