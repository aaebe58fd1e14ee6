/*
 * Tests popups through the shared UIUtils registry: how they are made, shown, faded, stacked and
 * closed, along with the cloud, loading and chest screens. The constructor registers two small
 * popups as templates and then builds the registry that spawns them. Several tests draw the
 * canvases into a DrawList and count quads or add up their opacity, which reveals what is really
 * on screen during a fade.
 */
namespace Duskmere.Game.Tests;

public sealed class PanelTests : DrivenGame
{
    /// <summary>
    /// Exposes the moving body, so that tests can follow its scale and offset.
    /// </summary>
    private sealed class Notice : Panel
    {
        public Node slider = null!;
    }

    private sealed class Question : Panel;

    public PanelTests()
    {
        Prepare();
        Templates.Register("Popups/Question", () => Ui.Popup<Question>("Question", _ => Ui.Body("Sure?")));
        Templates.Register(
            "Popups/Notice",
            () =>
                Ui.Popup<Notice>(
                    "Notice",
                    popup =>
                        Ui.Body("Hello")
                            .With(new MoveTween { entranceFrom = MoveTween.Direction.Left, moveAmount = 300 })
                            .As(out popup.slider)
                )
        );
        Scene.Add(UIUtils.Build());
    }

    private static UIUtils Registry => UIUtils.SharedInstance;

    [Fact]
    public void A_popup_is_made_once_moves_while_paused_and_calls_back_once()
    {
        Clock.Scale = 0;
        var closed = 0;
        Registry.ActionOn<Notice>(_ => Assert.Fail("Nothing has made the popup yet."));
        // Even with will_create_new false this returns a popup, though a hidden one, and later
        // calls return the same instance.
        var popup = Registry.GetPopup<Notice>(will_create_new: false);
        Assert.False(popup.active || Shows("Hello"));

        Registry.ShowPopup<Notice>(shown => shown.SetCloseCallBack(() => closed++));
        Assert.Equal(Vector2.Zero, popup.slider.Scale);
        RunFor(0.5f);
        Assert.Equal(Vector2.One, popup.slider.Scale);
        Tap("Close");
        RunFor(0.5f);
        // Closing moves the body back out to the left by its moveAmount, hence -300.
        Assert.Equal((1, false, -300), (closed, Registry.isPopupActive<Notice>(), popup.slider.Box().Offset.X));

        Assert.Same(popup, Registry.GetPopup<Notice>(show: true));
        RunFor(0.5f);
        Assert.Equal(0, popup.slider.Box().Offset.X);
        Tap(Vector2.Zero);
        Assert.True(popup.active);
        // A tap on the window leaves it open, while one well outside closes it. The count stays at
        // 1, because the callback was used up by the first close.
        Tap(new Vector2(0, -900));
        Assert.Equal((1, false), (closed, popup.active));
    }

    [Fact]
    public void Only_the_window_on_top_is_drawn_once_the_one_under_it_has_faded()
    {
        Registry.ShowPopup<Notice>();
        RunFor(0.5f);
        var alone = Drawn("Ui/Window");
        Registry.ShowPopup<Question>();
        RunFrames(3);
        // Three frames in, both windows are still drawn. Once the fade is over the lower one is
        // skipped, and the count returns to that of a single window.
        Assert.True(Drawn("Ui/Window") > alone);
        RunFor(0.5f);
        Assert.Equal((alone, true), (Drawn("Ui/Window"), alone > 0));

        // Shown again, the first comes to the front, and does not stay unseen there.
        Registry.ShowPopup<Notice>();
        Registry.HidePopup<Question>();
        RunFor(0.5f);
        Assert.Equal(alone, Drawn("Ui/Window"));

        // One that closes over it gives way gradually, too.
        Registry.ShowPopup<Question>();
        RunFor(0.5f);
        Registry.HidePopup<Question>();
        RunFrames(3);
        Assert.True(Drawn("Ui/Window") > alone);
        RunFor(0.5f);
        Assert.Equal(alone, Drawn("Ui/Window"));

        static int Drawn(string picture)
        {
            var list = new DrawList();
            Canvas.DrawAll(list);
            return list.Quads.ToArray().Count(quad => quad.Picture == Art.Get(picture));
        }
    }

    [Fact]
    public void The_light_goes_and_comes_gradually_and_stays_off_from_one_window_to_the_next()
    {
        const float Full = 0.7f,
            LargestStep = 0.2f;
        Registry.ShowPopup<Notice>();
        Assert.True(Film().Last() > Full);
        Registry.HidePopup<Notice>();
        // Hiding one window and showing the next without a frame between them must not let the
        // light flash up.
        Registry.ShowPopup<Question>();
        Assert.All(Film(), shade => Assert.True(shade > Full));
        Registry.HidePopup<Question>();
        Assert.Equal(0, Film().Last());

        // Records the shade now and after each of 30 frames, and fails on any jump above
        // LargestStep between neighbours.
        List<float> Film()
        {
            List<float> shades = [Shade()];
            for (var frame = 0; frame < 30; frame++)
            {
                RunFrames(1);
                shades.Add(Shade());
                Assert.InRange(shades[^1] - shades[^2], -LargestStep, LargestStep);
            }
            return shades;
        }

        static float Shade()
        {
            var list = new DrawList();
            Canvas.DrawAll(list);
            // The tint is compared with its alpha set to 1, so the film is recognised at any stage
            // of its fade. Adding up the alphas counts overlapping films together.
            return list
                .Quads.ToArray()
                .Where(quad => quad.Picture is null && quad.Paint.Tint with { A = 1 } == Theme.Night)
                .Sum(quad => quad.Paint.Tint.A);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Of_several_windows_that_close_together_only_the_one_on_top_fades(bool isTopFirst)
    {
        Registry.ShowPopup<Notice>();
        Registry.ShowPopup<Question>();
        RunFor(0.5f);
        // With both open and settled, only the top window is drawn. If the lower one came back to
        // fade as well, the number of quads would rise after the first frame.
        var seen = Pictures();
        List<Action> closings = [Registry.HidePopup<Question>, Registry.HidePopup<Notice>];
        if (!isTopFirst)
            closings.Reverse();
        closings.ForEach(static close => close());
        RunFrames(1);
        Assert.Equal(seen, Pictures());

        static int Pictures()
        {
            var list = new DrawList();
            Canvas.DrawAll(list);
            return list.Quads.Length;
        }
    }

    [Fact]
    public void A_close_callback_waits_for_a_real_hide_and_may_set_the_next()
    {
        List<string> calls = [];
        var popup = Registry.GetPopup<Notice>(show: true);
        // The first callback sets another while it runs, so the popup must clear the old one
        // before calling it, or the new one would be lost.
        popup.SetCloseCallBack(() => popup.SetCloseCallBack(() => calls.Add("second")));
        // Hides the popup but leaves it active in the registry, and does not call back.
        popup.HideKeepAlive();
        Assert.True(!popup.active && Registry.isPopupActive<Notice>());
        popup.Hide();
        // Hiding a popup that is already hidden must not use up the second callback, so calls is
        // still empty here.
        popup.Hide();
        Assert.Empty(calls);

        popup.Show();
        Registry.HidePopup<Notice>();
        Assert.Equal(["second"], calls);
    }

    [Fact]
    public void The_clouds_call_back_under_full_cover_and_then_clear()
    {
        Clock.Scale = 0;
        var clouds = Registry.GetPopup<CloudPanel>();
        float? cover = null;
        // The haze is read inside the callback, since by the end of the run the clouds are gone;
        // cover stays null if the callback never comes.
        clouds.GetAnimCloud(() => cover = clouds.Node.Find("Layer/Haze")!.Require<Image>().Alpha);
        RunFor(2);
        Assert.Equal((1, false), (cover, clouds.active));
    }

    [Fact]
    public void A_chosen_loading_look_is_shown_once()
    {
        var panel = Registry.GetPopup<LoadingScenePanel>();
        // Gives the index of the first active look, or -1 if none is.
        int Look() => Array.FindIndex([panel.Loading1, panel.Loading2, panel.Loading3], look => look.ActiveSelf);
        panel.Show();
        Assert.Equal(0, Look());
        // The choice shows at once but does not outlast the next Show, which moves on to index 1.
        panel.OnSetLoadingPanel(2);
        Assert.Equal(2, Look());
        panel.Show();
        Assert.Equal(1, Look());

        var tip = panel.usualTip.Text;
        panel.Hide();
        panel.Show();
        Assert.NotEqual(tip, panel.usualTip.Text);
    }

    [Fact]
    public void The_chest_screen_answers_once_however_often_it_was_shown()
    {
        BringSpares();
        var screen = Templates.Spawn("Ui/ChestScreen", Registry.rewardParent).Require<ChestUIController>();
        var taken = 0;
        screen.TakeClickEvent.Add(() => taken++);
        // Showing the screen twice must not connect the button twice, or one tap would count as
        // two.
        screen.Show();
        screen.Hide();
        screen.Show();
        RunFor(2.5f);
        Tap("Take");
        Assert.Equal(1, taken);
    }
}
