/*
 * Checks how boxes are placed and sized by anchors and by row, column and grid layouts. The tests
 * build boxes under the canvas node from the base class, change one thing, and read bounds back at
 * once, without running a frame unless the case is about having been seen. The canvas has its
 * origin in the middle and y grows upwards, so a centred box of width 620 begins at -310. Column
 * tests depend on that frame: before it cards may change lanes freely, after it a mere change of
 * height leaves them where they are.
 */
namespace Duskmere.Engine.Tests;

public sealed class LayoutTests : WidgetTest
{
    [Fact]
    public void An_anchored_box_keeps_its_offset_when_its_parent_is_resized()
    {
        var parent = BoxIn(Screen, 400, 200);
        var corner = BoxIn(parent.Node, 50, 20);
        // Anchoring to One ties the box's own upper right corner to that of the parent. The
        // parent's corner is at (200, 100), so position (190, 90) gives offset (-10, -10). At
        // width 600 the corner moves to x 300 and the box follows to 290, reaching back 50 to 240.
        corner.Anchor(Vector2.One);
        corner.Node.Position = new(190, 90);
        Assert.Equal(new Vector2(-10, -10), corner.Offset);

        parent.Width = 600;
        Assert.Equal(new Vector2(290, 90), corner.Node.Position);
        Assert.Equal(new Rect(240, 70, 50, 20), corner.ScreenBounds);
    }

    [Fact]
    public void A_row_shares_spare_width_and_squeezes_only_what_may_shrink()
    {
        var row = BoxIn(Screen, 620, 100, new RowLayout { Spacing = 10 });
        Box icon = BoxIn(row.Node, 100, 50),
            first = BoxIn(row.Node, 0, 50),
            second = BoxIn(row.Node, 0, 50);
        first.Stretch(Axes.X);
        second.Stretch(Axes.X);
        // Icon and two gaps take 120 of the 620. The 500 left are split 1 to 4, which makes 100
        // and 400, so the boxes begin at -310, -200 and -90.
        second.Share = 4;
        Assert.Equal(
            [-310, -200, -90, 400],
            [icon.ScreenBounds.X, first.ScreenBounds.X, second.ScreenBounds.X, second.Width]
        );

        // Destroyed and hidden children must give up both their width and their gap. What remains
        // needs 100 + 10 + 1020 = 1130, which is 510 too much, and the button alone may shrink, to
        // 510.
        first.Node.Destroy();
        second.Node.Hide();
        var button = BoxIn(row.Node, 1020, 50);
        button.Shrinks = true;
        Assert.Equal([100, 510], [icon.Width, button.Width]);
    }

    [Fact]
    public void A_column_goes_on_beside_itself_where_it_has_room_for_two_lanes()
    {
        var column = BoxIn(
            Screen,
            320,
            0,
            new ColumnLayout
            {
                LaneWidth = 200,
                Gutter = 20,
                Spacing = 10,
            }
        );
        column.Fit = Axes.Y;
        var cards = Array.ConvertAll([100f, 60, 30, 50], height => BoxIn(column.Node, 0, height));
        foreach (var card in cards)
            card.Stretch(Axes.X);
        // Two lanes need 200 + 20 + 200 = 420, so at 320 there is one lane as wide as the column:
        // 240 of cards and three gaps of 10 make 270.
        Assert.Equal((270, 320), (column.Height, cards[3].Width));

        column.Width = 420;
        // Cards go in order to the shortest lane, the left one on a tie. Cards 1 and 2 fill the
        // right lane to 60 + 10 + 30 = 100, level with card 0, so card 3 goes left and makes it
        // 160.
        Assert.Equal((160, 200), (column.Height, cards[3].Width));
        Assert.Equal([(-210, 80), (10, 80), (10, 10), (-210, -30)], cards.Select(TopLeft));

        // Still being filled, and not seen yet.
        cards[0].Height = 40;
        Assert.Equal((-210, 10), TopLeft(cards[2]));
        cards[0].Height = 100;
        Assert.Equal((10, 10), TopLeft(cards[2]));

        // Running a frame counts as having been seen. From here a new height moves cards up or
        // down within their lanes: both lanes are now 100 high, the top is at 50, and card 2 lies
        // 70 below it.
        RunFrames();
        cards[0].Height = 40;
        Assert.Equal((10, -20), TopLeft(cards[2]));

        // A child that goes away does deal the lanes anew, even after being seen: 60 goes left, 30
        // right, and 50 joins the shorter right lane.
        cards[0].Node.Hide();
        Assert.Equal([-210, 10, 10], cards[1..].Select(card => TopLeft(card).X));

        cards[0].Node.Show();
        cards[0].Height = 100;
        // Hiding and showing the column frees the lanes again. Card 1 then fills a whole lane of
        // 300, so the others stack in the other one, with tops at 150, 150 - 110 = 40 and 40 - 40
        // = 0.
        column.Node.Hide();
        column.Node.Show();
        column.Height = 300;
        cards[1].Stretch(Axes.Y);
        Assert.Equal([(100, 150), (300, 150), (30, 40), (50, 0)], cards.Select(card => (card.Height, TopLeft(card).Y)));

        static (float X, float Y) TopLeft(Box box) => (box.ScreenBounds.X, box.ScreenBounds.Max.Y);
    }

    /// <summary>The last list is the one before it, whose first row has gone to the end.</summary>
    [Theory]
    [InlineData(LaneOrder.TallestFirst, "0 2|1 4|3", 60, 80, 70, 110, 50)]
    [InlineData(LaneOrder.Downwards, "0 1 2|3 4|5 6 7", 30, 30, 30, 50, 30, 30, 30, 30)]
    [InlineData(LaneOrder.Downwards, "0 1 2|3 4|5 6 7", 30, 30, 50, 30, 30, 30, 30, 30)]
    public void Lanes_are_balanced_and_read_in_order(LaneOrder order, string lanes, params int[] heights)
    {
        var column = BoxIn(Screen, 320, 400, new ColumnLayout { LaneWidth = 100, LaneOrder = order });
        // Tallest first deals 110, 80 and 70 to three lanes, then 60 under the 70 and 50 under the
        // 80, and the lanes are put in the order of their first child. Downwards cuts the list
        // into consecutive runs: 90, 80, 90 in the second case, and 110, 60, 90 in the third,
        // where no cut gets the tallest lane below 110.
        Assert.Equal(lanes, LanesOf(Array.ConvertAll(heights, height => BoxIn(column.Node, 100, height))));
    }

    [Fact]
    public void A_list_that_cannot_show_all_at_once_begins_with_its_first_children()
    {
        var layout = new ColumnLayout
        {
            LaneWidth = 100,
            LaneOrder = LaneOrder.TallestFirst,
            Spacing = 10,
            Padding = 5,
        };
        var view = new ScrollView();
        var list = view.Content = BoxIn(BoxIn(Screen, 320, 150, view).Node, 320, 0, layout);
        list.Fit = Axes.Y;
        var cards = Array.ConvertAll([60, 80, 70, 110, 50], height => BoxIn(list.Node, 100, height));
        // With padding of 5 at both ends the tallest lane is 60 + 10 + 70 + 10 = 150, just the
        // height of the view, so the tallest-first order may be used.
        Assert.Equal((150, "0 2|1 4|3"), (list.Height, LanesOf(cards)));

        RunFrames();
        cards[3].Height = 200;
        Assert.Equal("0 2|1 4|3", LanesOf(cards));

        view.Node.Hide();
        view.Node.Show();
        // Tallest first would now need 210, more than the view shows, so the cards are dealt in
        // child order instead. Card 3 goes under the 60 of card 0, and 5 + 60 + 10 + 200 + 5 =
        // 280.
        Assert.Equal((280, "0 3|1|2 4"), (list.Height, LanesOf(cards)));
    }

    [Fact]
    public void A_fitted_column_follows_its_text_and_its_children_even_while_hidden()
    {
        var column = BoxIn(Screen, 300, 0, new ColumnLayout { Padding = 10, Spacing = 5 });
        column.Fit = Axes.Y;
        var label = new Label
        {
            Text = "Wood",
            Style = new(Font.Body, 40) { Wrap = true, LineHeight = 1 },
        };
        BoxIn(column.Node, 0, 0, label).Stretch(Axes.X);
        label.Box.Fit = Axes.Y;
        var footer = BoxIn(column.Node, 100, 30);
        // One line of 40, the footer's 30, the gap of 5 and twice the padding of 10 make 95. A
        // second line adds 40, and without the footer and its gap 100 remain.
        Assert.Equal(95, column.Height);

        column.Node.Hide();
        label.Text = "Wood builds the town";
        Assert.Equal(135, column.Height);
        footer.Node.SiblingIndex = 0;
        Assert.Equal(column.ScreenBounds.Max.Y - 10, footer.ScreenBounds.Max.Y);
        footer.Node.Hide();
        Assert.Equal(100, column.Height);
    }

    [Fact]
    public void A_copy_of_a_laid_out_cell_takes_the_next_place_and_keeps_its_inside()
    {
        var grid = BoxIn(Screen, 250, 0, new GridLayout { CellSize = new(100), Spacing = new(10) });
        grid.Fit = Axes.Y;
        var cell = BoxIn(grid.Node);
        BoxIn(cell.Node, 20, 20).Anchor(Vector2.Zero);
        cell.Node.Copy(grid.Node);
        var third = cell.Node.Copy(grid.Node);

        // Two cells fit in a line of 250, so the third opens the second line. The block of 210 by
        // 210 is centred, which puts its lower left corner at (-105, -105), and the copied inner
        // box must lie in that same corner.
        Assert.Equal(new Rect(-105, -105, 100, 100), third.Box().ScreenBounds);
        Assert.Equal(new Rect(-105, -105, 20, 20), third.Children[0].Box().ScreenBounds);
    }

    [Fact]
    public void A_ragged_grid_keeps_the_places_of_children_yet_to_come()
    {
        var layout = new GridLayout { Ragged = true, Places = 3 };
        var grid = BoxIn(Screen, 500, 0, layout);
        var cells = Enumerable.Range(0, 4).Select(_ => BoxIn(grid.Node)).ToList();
        cells.ForEach(cell => cell.Node.Hide());
        float[] places = [-100, 0, 100];
        // A lone child would be centred at 0 in a plain grid. Here it stands at -100, as if three
        // were there, so nobody shifts when the next one appears.
        for (int shown = 1; shown <= places.Length; shown++)
        {
            cells[shown - 1].Node.Show();
            Assert.Equal(places[..shown], cells[..shown].Select(cell => cell.Node.Position.X));
        }
    }

    [Fact]
    public void Children_stay_put_while_their_layout_is_off_and_fall_in_line_after()
    {
        var layout = new RowLayout();
        var row = BoxIn(Screen, 400, 100, layout);
        Box first = BoxIn(row.Node, 100, 100),
            second = BoxIn(row.Node, 100, 100);
        layout.Enabled = false;
        first.Node.Hide();
        // Two boxes of 100 are centred as a pair at -50 and 50. Hiding the first would bring the
        // second to 0, which must wait until the layout is enabled again.
        Assert.Equal(new Vector2(50, 0), second.Node.Position);

        second.Node.Position = new(300, 300);
        layout.Enabled = true;
        Assert.Equal(Vector2.Zero, second.Node.Position);
    }

    [Fact]
    public void A_screen_at_rest_is_drawn_without_garbage()
    {
        var column = BoxIn(Screen, 500, 1500, new ColumnLayout());
        for (var i = 0; i < 20; i++)
            BoxIn(
                BoxIn(column.Node, 500, 60, new Image(), new Button { Role = Role.Choice }).Node,
                0,
                0,
                new Label { Text = $"Row {i}" }
            ).Fit = Axes.Both;
        var list = new DrawList();
        // The first pass lets buffers and caches grow, so that the second one measures the steady
        // state.
        Canvas.DrawAll(list);
        list.Clear();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Canvas.DrawAll(list);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Guards against a pass that allocates nothing because it draws nothing.
        Assert.True(list.Quads.Length > 80);
    }

    /// <summary>Which cards stand in each lane, from left to right.</summary>
    private static string LanesOf(Box[] cards)
    {
        // Cards with exactly the same left edge form a lane. Within a lane the numbers follow
        // child order, so "0 2" does not tell which card is on top.
        var lanes = cards
            .Index()
            .GroupBy(card => card.Item.ScreenBounds.X, card => card.Index)
            .OrderBy(lane => lane.Key);
        return string.Join('|', lanes.Select(lane => string.Join(' ', lane)));
    }
}
