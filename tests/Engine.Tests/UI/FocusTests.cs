/*
 * Checks where the focus goes by pad, keyboard and Tab, and what a press then chooses. ButtonAt
 * lays out named buttons by height, with larger y further up, and clicks records which were
 * chosen. Press feeds strokes at a calm pace, so that the timing rules for fresh controls do not
 * interfere; tests that need a held key call Feed directly and let go later. Focus.Habits supplies
 * the default and the way back, which a test sets to the buttons it expects to be chosen.
 */
namespace Duskmere.Engine.Tests;

public sealed class FocusTests : WidgetTest
{
    private readonly List<string> clicks = [];

    [Fact]
    public void The_pad_presses_only_what_is_uncovered_and_finds_its_place_again()
    {
        TakeUpPad();
        ButtonAt(Screen, "upper", 300).Select();
        ButtonAt(Screen, "lower", 0);
        Press(Key.PadDown, Key.PadSouth);

        var popup = BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true }).Node;
        ButtonAt(popup, "answer", -300);
        // PadSouth comes twice but answer is clicked once, and neither PadUp may reach the buttons
        // beneath. Once the popup hides, the focus is back on lower, where it was.
        Press(Key.PadSouth, Key.PadUp, Key.PadUp, Key.PadSouth);
        popup.Hide();
        Press(Key.PadSouth);
        Assert.Equal(["lower", "answer", "lower"], clicks);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_held_direction_goes_through_a_whole_list_to_the_button_below(bool rowsAreButtons)
    {
        const int Rows = 30;
        var view = new ScrollView();
        var frame = BoxIn(Screen, 400, 400, view);
        frame.Clips = true;
        (view.Content = BoxIn(frame.Node, 400)).Anchor(new(0.5f, 1));
        // The template row is 100 high in a view of 400, so only a few of the 30 rows fit at a
        // time and the list must scroll to show the rest.
        var cell = BoxIn(view.Content.Node, 400, 100, rowsAreButtons ? [new Button { Role = Role.Choice }] : []).Node;
        cell.Hide();
        var list = frame.Node.Add(new RecyclingList { Cell = cell });
        list.Reload(Rows);
        ButtonAt(Screen, "above", 300).Select();
        var below = ButtonAt(Screen, "below", -300);

        HashSet<int> visited = [];
        // Gives the buttons time to count as seen before the key goes down.
        RunFor(Aim.Glance);
        Feed(new InputState { Keys = Key.PadDown });
        RunUntil(() =>
        {
            // Counts by the row's key and not by its node, so passing the same row twice adds
            // nothing, and a skipped row is missing from the total.
            visited.UnionWith(list.Shown.Where(row => row.Value == Focus.Current?.Node).Select(row => row.Key));
            // Both must hold: below has the focus and the view is at its end. Plain rows cannot
            // take the focus, so there the held key has to scroll the list first.
            return Focus.Current == below && !view.HasMore(-Vector2.UnitY);
        });
        Assert.Equal(rowsAreButtons ? Rows : 0, visited.Count);
    }

    [Fact]
    public void The_keyboard_reaches_every_control_and_the_arrows_do_not_while_they_walk()
    {
        var habits = new Habits { AreWalkKeysFree = true };
        Focus.Habits = habits;
        ButtonAt(Screen, "upper", 300);
        habits.Default = ButtonAt(Screen, "middle", 0);
        ButtonAt(Screen, "lower", -300);
        Press(Key.Enter);
        Feed(new InputState { Keys = Key.Down });
        // Down is taken by the focus here, so it must not move the player as well.
        Assert.Equal(Vector2.Zero, Input.Move);
        // The first only shows where he is.
        Press(Key.Enter, Key.Down, Key.Enter);
        Assert.Equal(["middle", "middle", "lower"], clicks);

        // Who was walking as the screen opened chooses nothing until he has let go.
        habits.AreWalkKeysFree = false;
        Feed(new InputState { Keys = Key.Up });
        habits.AreWalkKeysFree = true;
        RunFor(1);
        Press(Key.Enter);
        Assert.False(Focus.IsShown);
        // One Up shows the ring, one reaches upper, and one more must not lead away from it.
        Press(Key.Up, Key.Up, Key.Up, Key.Enter);
        Assert.Equal(["middle", "middle", "lower", "middle", "upper"], clicks);
    }

    [Fact]
    public void A_large_control_straight_ahead_wins_over_a_small_one_at_its_corner()
    {
        TakeUpPad();
        ButtonAt(Screen, "start", 0).Select();
        ButtonAt(Screen, "corner", -100).Box.Offset = new(-200, -100);
        var large = ButtonAt(Screen, "large", 0);
        (large.Box.Size, large.Box.Offset) = (new(400, 400), new(100, -250));
        Press(Key.PadDown, Key.PadSouth);
        Assert.Equal(["large"], clicks);
    }

    [Fact]
    public void A_step_to_the_side_keeps_to_the_row()
    {
        TakeUpPad();
        ButtonAt(Screen, "start", 0).Select();
        ButtonAt(Screen, "above", 0).Box.Offset = new(200, 120);
        // Almost twice as far as above, whose centre is about 233 away, but level with start;
        // above lies wholly outside the row.
        ButtonAt(Screen, "beside", 0).Box.Offset = new(420, 0);
        Press(Key.PadRight, Key.PadSouth);
        Assert.Equal(["beside"], clicks);
    }

    [Fact]
    public void Left_and_right_move_a_slider_and_a_press_leaves_it_alone()
    {
        TakeUpPad();
        var slider = new Slider { Max = 10 };
        BoxIn(Screen, 400, 50, slider);
        slider.Select();
        // Three steps up and one down leave 2, and PadSouth changes nothing.
        Press(Key.PadRight, Key.PadRight, Key.PadRight, Key.PadLeft, Key.PadSouth);
        Assert.Equal(2, slider.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pressing_on_after_a_purchase_leaves_and_pays_no_other_price(bool asksForMore)
    {
        TakeUpPad();
        Focus.Habits = new Habits { WayBack = ButtonAt(Screen, "back", -300) };
        var other = ButtonAt(Screen, "dearer", 300);
        var gift = ButtonAt(Screen, "gift", 0);
        (other.Cost, gift.Cost) = ("gems", "nothing");
        gift.Clicked.Add(() =>
        {
            if (asksForMore)
                gift.Cost = "gems";
            else
                gift.Node.Hide();
        });
        // Selected first, so that dearer is the place where the focus was before gift and would be
        // the tempting one to return to.
        other.Select();
        gift.Select();
        Press(Key.PadSouth);
        RunFor(1);
        // Whether gift has gone or now asks for gems, this press goes to the way back and pays
        // neither price.
        Press(Key.PadSouth);
        Assert.Equal(["gift", "back"], clicks);
    }

    [Fact]
    public void A_price_is_paid_again_by_who_has_gone_to_it_and_no_other_takes_its_place()
    {
        TakeUpPad();
        var back = ButtonAt(Screen, "back", -300);
        Focus.Habits = new Habits { WayBack = back, Default = back };
        var (price, other) = (ButtonAt(Screen, "price", 0), ButtonAt(Screen, "other", 300));
        price.Cost = other.Cost = "gold";
        price.Role = other.Role = Role.CallToAction;
        // From back up to price and on to other, then down to price again. Having gone there
        // himself, he may pay twice in a row.
        Press(Key.PadUp, Key.PadUp, Key.PadDown, Key.PadSouth, Key.PadSouth);
        price.Node.Hide();
        RunFor(1);
        // With price gone, the press must fall to back and not to other, which is also a price.
        Press(Key.PadSouth);
        Assert.Equal(["price", "price", "back"], clicks);
    }

    [Fact]
    public void Who_has_taken_one_of_several_goes_on_from_its_place()
    {
        TakeUpPad();
        Focus.Habits = new Habits { WayBack = ButtonAt(Screen, "back", -600) };
        for (int y = -300; y <= 300; y += 150)
        {
            var tile = ButtonAt(Screen, $"{y}", y);
            tile.Cost = "shovels";
            tile.Clicked.Add(tile.Node.Hide);
            if (y == 0)
                tile.Select();
        }
        // Down leads from 0 to -150, which is bought and vanishes; the second PadSouth finds
        // nothing to choose.
        Press(Key.PadDown, Key.PadSouth, Key.PadSouth);
        RunFor(1);
        // The first press is again in vain and does not leave by back. Down then goes on from the
        // gap at -150 to -300, not from the top or the default.
        Press(Key.PadSouth, Key.PadDown, Key.PadSouth);
        Assert.Equal(["-150", "-300"], clicks);
    }

    [Theory]
    [InlineData(Key.PadDown)]
    [InlineData(Key.S)]
    [InlineData(Key.Tab)]
    public void A_key_that_was_meant_for_what_a_screen_covers_chooses_nothing_there(Key key)
    {
        var habits = new Habits { Default = ButtonAt(Screen, "covered", 0) };
        Focus.Habits = habits;
        // Fed without letting go, so the key is still down when the popup comes.
        Feed(new InputState { Keys = key });
        RunFor(1);

        var popup = BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true }).Node;
        habits.AreWalkKeysFree = true;
        habits.Default = ButtonAt(popup, "close", 300);
        var price = ButtonAt(popup, "price", 0);
        RunFor(2);
        // However long the old stroke lasts, it may not step from close to price.
        Assert.NotEqual(price, Focus.Current);
        Feed(default);
        // Each new stroke counts.
        Press(key);
        // A fresh S gets no further than the default, while PadDown and Tab step on from it to
        // price.
        Assert.Equal(key == Key.S ? habits.Default : price, Focus.Current);
    }

    [Fact]
    public void Tab_goes_on_while_it_is_held_and_back_with_Shift()
    {
        List<Button> round =
        [
            .. from place in Enumerable.Range(0, 5) select ButtonAt(Screen, $"{place}", place * -110),
        ];
        Focus.Habits = new Habits { Default = round[0] };
        Press(Key.Tab);
        // The first Tab rests on the default, so one step back wraps round to the last button.
        Press(Key.Shift | Key.Tab);
        Assert.Equal(round[4], Focus.Current);
        Feed(new InputState { Keys = Key.Tab });
        // From the last button, one held key must wrap to the first and repeat through three more.
        RunUntil(() => Focus.Current == round[3]);
        Assert.True(Focus.IsShown);
    }

    [Fact]
    public void The_ultimates_key_only_goes_on()
    {
        var habits = new Habits();
        Focus.Habits = habits;
        // Each role in turn is the default and gets two strokes of Space. Only Onward answers,
        // once per stroke.
        foreach (var role in Enum.GetValues<Role>())
        {
            var button = ButtonAt(Screen, $"{role}", 0);
            button.Role = role;
            habits.Default = button;
            Press(Key.Space, Key.Space);
            // Hidden before the next role, so that one button lies uncovered at a time.
            button.Node.Hide();
        }
        Assert.Equal([$"{Role.Onward}", $"{Role.Onward}"], clicks);
    }

    private Button ButtonAt(Node parent, string name, float y)
    {
        var button = new Button { Role = Role.Choice };
        BoxIn(parent, 200, 100, button).Offset = new(0, y);
        button.Clicked.Add(() => clicks.Add(name));
        return button;
    }

    /// <summary>At a person's pace, who looks first.</summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            // The wait comes before each stroke, so a button added just before the call has been
            // in view long enough to be pressed.
            RunFor(Aim.Glance);
            Feed(new InputState { Keys = key });
            Feed(default);
        }
    }

    private sealed class Habits : IFocusHabits
    {
        /// <summary>
        /// Null unless a test sets them, which means that there is no default or no way back.
        /// </summary>
        public Selectable? Default,
            WayBack;

        public bool AreWalkKeysFree { get; set; }

        /// <summary>
        /// Any cost other than "nothing" is a price here, so made-up ones such as "shovels" count
        /// too.
        /// </summary>
        public bool IsPrice(Selectable control) => control.Cost is not (null or "nothing");

        public Selectable? DefaultAmong(List<Selectable> controls) => Default;

        public Selectable? FirstAmong(List<Selectable> controls) => Default;

        public Selectable? BackAmong(List<Selectable> controls) => WayBack;

        public bool TakeIdlePress() => AreWalkKeysFree;

        public bool CloseOpen() => false;
    }
}
