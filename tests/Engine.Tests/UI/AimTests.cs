/*
 * Checks when a press counts, by how long its target has been in view and what the player did
 * before. Add stacks buttons at one place, so that a click which hides or adds one puts something
 * else under the same pointer or focus. Press sends one stroke by pointer, key or pad and then
 * lets time pass, and clicks records the names that were heard. A test is thus a rhythm of
 * presses, and the expected list shows which of them were ignored. Habits sends the focus to the
 * newest button, so keys and pad aim at what the pointer would hit.
 */
namespace Duskmere.Engine.Tests;

/// <summary>Presses that were meant for something else, by every device.</summary>
public sealed class AimTests : WidgetTest
{
    private readonly List<string> clicks = [];

    /// <summary>By keys, the focus goes to what was added last.</summary>
    public AimTests() => Focus.Habits = new Habits();

    public static TheoryData<Key> Devices => [Key.Pointer, Key.Enter, Key.PadSouth, Key.Escape];

    [Theory]
    [MemberData(nameof(Devices))]
    public void What_a_press_has_brought_waits_until_it_can_have_been_seen(Key device)
    {
        // Presses come at 0, 0.2, 0.4, 0.6 and 0.8 s. The one at 0 hides second; at 0.2 first has
        // been uncovered too briefly, at 0.4 it is heard and brings third; 0.6 is too early for
        // third, 0.8 is not.
        TakeUp(device);
        var first = Add("first");
        var second = Add("second");
        second.Clicked.Add(second.Node.Hide);
        first.Clicked.Add(() => Add("third"));
        RunFor(1);

        // It lay covered, then it is new.
        Press(device, after: 0.2f);
        Press(device, after: 0.2f);
        Assert.Equal(["second"], clicks);
        Press(device, after: 0.2f);
        Press(device, after: 0.2f);
        Assert.Equal(["second", "first"], clicks);
        Press(device, after: 0);
        Assert.Equal(["second", "first", "third"], clicks);
    }

    [Theory]
    [MemberData(nameof(Devices))]
    public void What_comes_back_at_once_is_new_and_what_was_covered_for_a_moment_is_not(Key device)
    {
        TakeUp(device);
        var button = Add("button");
        RunFor(1);
        Press(device, after: 0.1f);
        var cover = BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true }).Node;
        // Covered for only 0.1 s, the button keeps its standing, and the press right after counts
        // as the second click.
        RunFor(0.1f);
        cover.Hide();
        RunFrames();
        Press(device, after: 0);
        Assert.Equal(2, clicks.Count);

        // Hidden and shown with no frame between, it still counts as new: the next press is lost,
        // and the one 0.35 s later is heard.
        button.Node.Hide();
        button.Node.Show();
        Press(device, after: 0.35f);
        Assert.Equal(2, clicks.Count);
        Press(device, after: 0);
        Assert.Equal(3, clicks.Count);
    }

    [Theory]
    [InlineData(Key.Pointer)]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void Hammering_gets_on_and_buys_one_where_a_persons_pace_buys_all(Key device)
    {
        TakeUp(device);
        var price = Add("price");
        (price.Cost, price.Role) = ("gold", Role.CallToAction);
        Add("choice").Role = Role.Choice;
        for (int page = 0; page < 3; page++)
            Add("page");
        // Pages and choice vanish when clicked and uncover what lies below; price stays, so it can
        // be bought repeatedly.
        foreach (var button in Screen.GetAllInChildren<Button>())
            button.Clicked.Add(button == price ? static () => { } : button.Node.Hide);
        RunFor(1);

        // Each page takes two presses, one ignored and one heard, so the pages are gone after
        // five. The other seven never reach choice, because at this pace they count as hammering.
        for (int press = 0; press < 12; press++)
            Press(device, after: 0.2f);
        Assert.Equal(["page", "page", "page"], clicks);
        RunFor(0.2f);
        // The first one after the choice may be its second click.
        for (int press = 0; press < 5; press++)
            Press(device, after: 0.35f);
        // Five presses give four clicks: choice, one ignored, then price three times, as 0.35 s
        // between presses is slow enough to buy each time.
        Assert.Equal(["choice", "price", "price", "price"], clicks[3..]);
        for (int press = 0; press < 6; press++)
            Press(device, after: 0.2f);
        // Seven clicks so far, and six quick presses add just one: the first still comes 0.35 s
        // after the last purchase.
        Assert.Equal(8, clicks.Count);
    }

    [Theory]
    [InlineData(Key.Pointer)]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void A_slow_double_click_on_a_link_buys_nothing_on_the_page_that_it_leads_to(Key device)
    {
        TakeUp(device);
        // The price has no Cost here; its role alone makes it wait. The press after 0.45 s is
        // ignored, the one at 0.8 s is heard.
        Add("link").Clicked.Add(() => Add("price").Role = Role.CallToAction);
        RunFor(1);
        Press(device, after: 0.45f);
        Press(device, after: 0.35f);
        Assert.Equal(["link"], clicks);
        Press(device, after: 0);
        Assert.Equal(["link", "price"], clicks);
    }

    /// <summary>A gift and the list of what it held lay over a price. He double clicks, and clicks on at his ease.</summary>
    [Theory]
    [InlineData("nothing", 0, false)]
    [InlineData("gold", 0, false)]
    [InlineData("gems", 0, true)]
    [InlineData("nothing", 60, true)]
    public void Only_who_has_just_paid_so_or_has_moved_pays_gems_for_what_he_uncovers(
        string last,
        int way,
        bool isHeard
    )
    {
        var price = Add("price");
        (price.Cost, price.Role) = ("gems", Role.CallToAction);
        var gift = Add("gift");
        gift.Cost = last;
        gift.Clicked.Add(() =>
        {
            gift.Node.Hide();
            var list = Add("list");
            list.Clicked.Add(list.Node.Hide);
        });
        RunFor(1);
        // The first press takes gift and opens list, the second closes list 0.8 s later, and the
        // third hits the freshly uncovered price in vain.
        Press(Key.Pointer, after: 0.8f);
        Press(Key.Pointer, after: 0.2f);
        Press(Key.Pointer, after: 0.05f);
        // A way of 60 stays on the same button but counts as a deliberate move; a way of 0 leaves
        // the hand where it was.
        Input.FeedPointer(new(way, 0), down: false);
        RunFor(0.35f);
        TapAtOnce(way, 0);
        Assert.Equal(isHeard ? ["gift", "list", "price"] : ["gift", "list"], clicks);
        // A press in vain has told him.
        RunFor(0.35f);
        TapAtOnce(way, 0);
        Assert.Contains("price", clicks);
    }

    /// <summary>Who sees the price rise with each click that was heard may click on, and a double click still buys one.</summary>
    [Theory]
    [InlineData(Key.Pointer, 1, 6)]
    [InlineData(Key.Enter, 1, 6)]
    [InlineData(Key.PadSouth, 1, 6)]
    [InlineData(Key.PadSouth, 0, 1)]
    [InlineData(Key.Pointer, 0, 1)]
    public void Hammering_buys_on_where_each_purchase_raises_the_price(Key device, int rise, int bought)
    {
        TakeUp(device);
        var button = Add("price");
        var label = BoxIn(Screen).Node.Add<Label>();
        (button.Cost, button.Price, button.Role, label.Text) = ("gold", label, Role.CallToAction, "10");
        // Runs after the listener from Add, so clicks already holds this purchase: with a rise of
        // 1, the first click turns 10 into 11.
        button.Clicked.Add(() => label.Text = $"{10 + rise * clicks.Count}");
        RunFor(1);
        button.Select();
        for (int press = 0; press < 12; press++)
        {
            Press(device, after: 0.2f);
            // At most every second press may buy: one purchase after two presses, two after four,
            // six after twelve. With a rise of 0 it stays at one, since nothing shows that a click
            // was heard.
            Assert.InRange(clicks.Count, 1, 1 + press / 2);
        }
        Assert.Equal(bought, clicks.Count);
    }

    [Fact]
    public void Another_price_is_another_purchase()
    {
        var button = Add("price");
        var label = BoxIn(Screen).Node.Add<Label>();
        (button.Cost, button.Price, label.Text) = ("gold", label, "10");
        RunFor(1);
        // Changed by the game and not by a purchase, so the press 0.1 s later is not taken as
        // consent to 20.
        label.Text = "20";
        RunFor(0.1f);
        Press(Key.Pointer, after: 0.35f);
        Assert.Empty(clicks);
        Hold(Vector2.Zero);
        // The price changes between press and release, and letting go must not buy at 30.
        label.Text = "30";
        LetGo();
        RunFor(1);
        Assert.Empty(clicks);
        Press(Key.Pointer, after: 0);
        Assert.Single(clicks);
    }

    /// <summary>He knows why a price has changed that he has just paid, also after a wait for the answer.</summary>
    [Theory]
    [InlineData(Key.Pointer, "a wait", true)]
    [InlineData(Key.PadSouth, "a wait", true)]
    [InlineData(Key.Pointer, "another control", false)]
    [InlineData(Key.PadSouth, "another control", false)]
    [InlineData(Key.Pointer, "another currency", false)]
    [InlineData(Key.Pointer, "a new card", false)]
    [InlineData(Key.Pointer, "a long while", false)]
    public void Who_raises_a_price_himself_buys_on(Key device, string meanwhile, bool isHeard)
    {
        TakeUp(device);
        var button = Add("price");
        var label = BoxIn(Screen).Node.Add<Label>();
        (button.Cost, button.Price, label.Text) = ("gold", label, "10");
        RunFor(1);
        button.Select();
        Press(device, after: 0);

        var cover = BoxIn(Screen, 0, 0, new Image { Mode = ImageMode.Backdrop, BlocksPointer = true }).Node;
        if (meanwhile == "another control")
            cover.Add(new Button { Role = Role.WayBack });
        // The cover stands for the wait for an answer. After 0.2 s the earlier purchase still
        // explains the new price, after 1 s no longer.
        RunFor(meanwhile == "a long while" ? 1 : 0.2f);
        cover.Hide();
        label.Text = "20";
        if (meanwhile == "another currency")
            button.Cost = "gems";
        if (meanwhile == "a new card")
        {
            button.Node.Hide();
            button.Node.Show();
        }
        // So short a look would be too little for an unexplained price; it suffices only for who
        // has just paid on this control, in this currency.
        RunFor(0.15f);
        Press(device, after: 0);
        Assert.Equal(isHeard ? 2 : 1, clicks.Count);
    }

    /// <summary>A card that closes on the first click leaves its place to the next one, on the same control.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_press_chooses_nothing_that_has_come_while_it_was_held(int frames)
    {
        var card = Add("card");
        RunFor(1);
        Hold(Vector2.Zero);
        RunFrames(frames);
        card.Node.Hide();
        card.Node.Show();
        // The button went and came back under a held press, so the release belongs to a control
        // that is no longer there. The next press is too early as well, and only the last one
        // clicks.
        LetGo();
        Assert.Empty(clicks);
        Press(Key.Pointer, after: 0.35f);
        Press(Key.Pointer, after: 0);
        Assert.Single(clicks);
    }

    [Fact]
    public void The_gamepads_first_press_after_the_mouse_only_shows_the_ring()
    {
        Add("default");
        // The mouse moves last, which takes the ring from the pad. The second that follows rules
        // out that the button is merely too new.
        Input.FeedPointer(new(300, 0), down: false);
        RunFor(1);
        Press(Key.PadSouth, after: 0.35f);
        Assert.Empty(clicks);
        Press(Key.PadSouth, after: 0);
        Assert.Single(clicks);
    }

    /// <summary>The hand had not quite come to rest before the first click.</summary>
    [Fact]
    public void A_double_click_that_trembles_presses_nothing_that_its_first_click_has_opened()
    {
        var first = Add("first");
        Add("second").Clicked.Add(() => first.Node.Parent!.Children[^1].Hide());
        RunFor(1);
        Input.FeedPointer(new(-60, 0), down: false);
        RunFor(0.2f);
        TapAtOnce(-24, 0);
        // Eight units from the first tap is a tremble and no move, so the button below, just
        // uncovered, is not pressed.
        TapAtOnce(-16, 0);
        Assert.Equal(["second"], clicks);
    }

    private void TakeUp(Key device)
    {
        // Only the pad needs this: its first press after another device would go into showing the
        // ring and spoil the count.
        if (device == Key.PadSouth)
            TakeUpPad();
    }

    /// <summary>
    /// Presses and lets go in separate feeds, then waits. The time thus lies between this press and
    /// the next step, and 0 lets a test look or press again at once.
    /// </summary>
    private void Press(Key device, float after)
    {
        if (device == Key.Pointer)
            TapAtOnce(0, 0);
        else
        {
            Feed(new InputState { Keys = device });
            Feed(default);
        }
        RunFor(after);
    }

    /// <summary>All lie at the same place, the latest on top.</summary>
    private Button Add(string name)
    {
        var button = new Button { Role = Role.WayBack };
        BoxIn(Screen, 200, 100, button);
        // Added before any listener of a test, so the name is recorded before that listener hides
        // or adds something.
        button.Clicked.Add(() => clicks.Add(name));
        return button;
    }

    private sealed class Habits : IFocusHabits
    {
        public bool AreWalkKeysFree => false;

        /// <summary>
        /// Any other cost, such as "nothing", is no price, which the gift relies on.
        /// </summary>
        public bool IsPrice(Selectable control) => control.Cost is "gold" or "gems";

        public Selectable? DefaultAmong(List<Selectable> controls) => controls.LastOrDefault();

        public Selectable? FirstAmong(List<Selectable> controls) => controls.LastOrDefault();

        public Selectable? BackAmong(List<Selectable> controls) => controls.LastOrDefault();

        public bool TakeIdlePress() => false;

        public bool CloseOpen() => false;
    }
}
