/*
 * Tries out single screen helpers in a running game scene and checks what a player would see. The
 * constructor prepares the game and adds one canvas node, and most tests hang the widget they
 * build on it, while the after-image test places a sprite in the scene and the event-news test
 * needs no widget. A test then calls the widget or touches the screen, and lets time pass with
 * RunFor or RunFrames before it checks delayed effects. Some calls follow one another with no
 * frame between them on purpose, because that is the case being tested.
 */
namespace Duskmere.Game.Tests;

public sealed class ScreenHelperTests : DrivenGame
{
    private readonly Node screen;

    public ScreenHelperTests()
    {
        Prepare();
        screen = Scene.Add(Canvas.Create("Screen").Node);
    }

    [Fact]
    public void A_bar_sums_its_bosses_and_flashes_again_after_being_hidden_in_a_flash()
    {
        var bar = new UIBar { fillEffect = new Image() };
        screen.With(Ui.Bar(out bar.fill).With(bar));
        bar.SetMax(100);
        bar.AddMaxValue(50);
        bar.AddMaxValue(50);
        // The maximum is 100 + 50 + 50 = 200. The expected 75 is not 25 + 10, so the fill must not
        // be read as the sum of the two values set here.
        bar.SetValue(25, 1);
        bar.SetValue(10, 2);
        Assert.Equal(75f / 200, bar.fill.Fill);

        bar.SetFillEffect(100);
        // This call comes while the flash of 100 is still showing, so the effect stays at 100 /
        // 200 = 0.5.
        bar.SetFillEffect(50);
        Assert.Equal(0.5f, bar.fillEffect.Fill);
        // Hiding in mid-flash has to end the flash as well. Otherwise the next call would still
        // count as a repeat and not show its own 50 / 200 = 0.25.
        bar.Node.Hide();
        bar.Node.Show();
        bar.SetFillEffect(50);
        Assert.Equal(0.25f, bar.fillEffect.Fill);
        RunFor(0.1f);
        Assert.Equal(0, bar.fillEffect.Fill);
    }

    [Fact]
    public void A_delayed_number_keeps_the_first_value_and_is_not_blocked_by_hiding()
    {
        var number = new SetTextToInt { minDigits = 3 };
        screen.With(Ui.Number(out number.tmp).With(number));
        number.DelaySetToInt(1);
        // Hiding drops the pending 1 and must also clear the mark that a number is pending, or 7
        // would be refused. After that 7 is the first value and 8 is ignored.
        number.Node.Hide();
        number.Node.Show();
        number.DelaySetToInt(7);
        number.DelaySetToInt(8);
        RunFor(0.6f);
        Assert.Equal("007", number.tmp.Text);
    }

    [Fact]
    public void An_offer_counts_whole_minutes_down_and_then_goes()
    {
        var countdown = new StarterPackTimeCD();
        screen.With(Ui.Layer(Ui.Number(out var text).With(countdown)).As(out countdown.ParentObject));
        // 125 minutes and 50 seconds: the odd seconds are cut, not rounded up to a sixth minute.
        countdown.SetupCD(ToolHelper.CalculateExpiryAction(125 * 60 + 50));
        Assert.Equal("02h:05m", text.Text);

        countdown.SetupCD(Clock.LocalNow.AddMinutes(1.9));
        // 1.9 minutes count as one whole minute. At thirtyfold speed 1.9 seconds pass as 57, so
        // the offer is still there, and 0.2 more make 63, past the minute.
        Clock.Scale = 30;
        RunFor(1.9f);
        Assert.True(text.Node.IsActive);
        RunFor(0.2f);
        Assert.False(text.Node.IsActive);
    }

    [Fact]
    public void The_quantity_slider_drags_steps_and_stays_within_its_ends()
    {
        screen.With(CustomSlider.Build(out var slider));
        // A range from 0 to 0 leaves no span to divide by, and the handle must still get a real
        // position, the lower end.
        slider.SetUpValue(0, 0);
        Assert.Equal(slider.minFill.Position, slider.itemDrag.Position);
        slider.SetUpValue(0, 10);
        RunFrames();

        Tap("sub");
        Assert.Equal(0, slider.countItem);
        // 37 percent of a range of 10 is 3.7, which counts as 3. The tap on "add" then gives 4,
        // hence a fill of 0.4.
        Drag(slider.itemDrag.Position, Vector2.Lerp(slider.minFill.Position, slider.maxFill.Position, 0.37f), 0.1f);
        Assert.Equal(3, slider.countItem);
        Tap("add");
        Assert.Equal(0.4f, slider.fill.Fill);
        // The drop point lies far beyond the track, and one more step follows. Neither may take
        // the count past 10 or the handle past its end.
        Drag(slider.itemDrag.Position, new(900, 0), 0.1f);
        Tap("add");
        Assert.Equal((10, slider.maxFill.Position), (slider.countItem, slider.itemDrag.Position));
    }

    [Fact]
    public void Focusing_centres_a_row_as_far_as_the_list_allows()
    {
        screen.With(
            Ui.List(out var rows, 600, [.. Enumerable.Range(0, 40).Select(_ => Ui.Stack(500, 100))])
                .As(out ScrollView view)
        );
        var row = rows.Children[25].Box();
        Assert.False(row.IsVisibleFrom());

        // With game time stopped, the row arrives only if focusing runs on real time, as it must
        // while the game is paused.
        Clock.Scale = 0;
        view.Run(view.FocusOnItemCoroutine(row, speed: 4));
        RunFor(0.4f);
        Assert.Equal(0, row.ScreenBounds.Center.Y, 0.1);
        Assert.True(row.IsFullyVisibleFrom());
        // Nothing follows the last row, so it cannot be centred. The list stops at its lower end,
        // where NormalizedY is 0.
        view.FocusOnItem(rows.Children[^1].Box());
        Assert.Equal(0, view.NormalizedY, 0.001);
    }

    [Fact]
    public void A_reloaded_list_starts_at_the_item_asked_for_and_later_keeps_its_place()
    {
        screen.With(
            Ui.Recycler(out var list, Ui.Card(Ui.Heading(out _)).Height(100), 400)
                .With(new ScrollListSource { totalCount = 50 }, out var source)
        );
        source.ReloadDataScroller(10);
        // The second reload comes before a frame has run and asks for 0, yet row 10 has to stay at
        // the top edge: only the first reload chooses the place.
        source.ReloadDataScroller(0);
        Assert.Equal(list.Box.ScreenBounds.Max.Y, list.Shown[10].Box().ScreenBounds.Max.Y, 0.1);
        Assert.Equal(1080, list.Shown[10].Box().Width);
    }

    /// <summary>
    /// In these cases a completed tab is news by itself, and a tab in progress becomes news through
    /// a completed milestone. A claimed tab stays silent even when its milestone is completed.
    /// </summary>
    [Theory]
    [InlineData(TaskStatus.Completed, TaskStatus.None, true)]
    [InlineData(TaskStatus.Inprogress, TaskStatus.Completed, true)]
    [InlineData(TaskStatus.Inprogress, TaskStatus.Claimed, false)]
    [InlineData(TaskStatus.Claimed, TaskStatus.Completed, false)]
    public void An_event_has_news_by_its_tabs_and_milestones(TaskStatus tab, TaskStatus milestone, bool expected) =>
        Assert.Equal(
            expected,
            ToolHelper.IsExistTaskComplete(
                WireJson.Blank<EventData>(it =>
                {
                    it.tabs = [WireJson.Blank<TabData>(it => it.status = tab)];
                    it.milestone = [WireJson.Blank<TaskData>(it => it.status = milestone)];
                })
            )
        );

    [Fact]
    public void An_entrance_waits_never_overshoots_and_ends_at_its_end()
    {
        var entrance = new SuperAnimationUI
        {
            SCALE_ANIMATION = true,
            ScaleEnd = new(2),
            ScaleCurve = Theme.Pop,
        };
        screen.With(Ui.Stack(10, 10).With(entrance));
        // The scale is still zero after 0.95 seconds, under way after 1.15 and exactly at ScaleEnd
        // after 1.65.
        RunFor(0.95f);
        Assert.Equal(Vector2.Zero, entrance.Node.LocalScale);
        RunFor(0.2f);
        Assert.InRange(entrance.Node.LocalScale.X, 0.3f, 1.2f);
        RunFor(0.5f);
        Assert.Equal(new Vector2(2), entrance.Node.LocalScale);
    }

    [Fact]
    public void Only_the_second_of_three_quick_clicks_is_a_double_click()
    {
        screen.With(Ui.Card().Size(200, 200).With(new DoubleClickDetector(), out var detector));
        var doubles = 0;
        detector.onDoubleClick.Add(() => doubles++);
        // The taps are queued with no frame between them. The second completes a pair and uses it
        // up, so the third starts anew instead of pairing with the second.
        for (var i = 0; i < 3; i++)
            Input.Tap(Vector2.Zero);
        RunFrames();
        Assert.Equal(1, doubles);
    }

    [Fact]
    public void After_images_stay_behind_and_are_reused()
    {
        var sprite = Place(new SpriteRenderer { Sprite = Art.Get("Icons/Star") });
        var trail = sprite.Node.Add(SpriteTrail.Behind(sprite));
        // Used images stay on as children with their renderer disabled, so only enabled ones count
        // as shown.
        List<Node> Shown() => [.. sprite.Node.Children.Where(child => child.Require<SpriteRenderer>().Enabled)];
        RunFrames(2);
        trail.SetEnabled(true, this);
        sprite.Node.MoveXTo(20, 2);
        RunFor(1.05f);
        // Images that moved along with the sprite would share one position. Several different
        // rounded ones show that they stay where they were left.
        Assert.InRange(Shown().Select(child => MathF.Round(child.Position.X)).Distinct().Count(), 3, 5);

        trail.SetEnabled(false, this);
        RunFor(0.5f);
        // None is visible any more, but the five children are kept for the next trail.
        Assert.Equal((0, 5), (Shown().Count, sprite.Node.Children.Count));
    }
}
