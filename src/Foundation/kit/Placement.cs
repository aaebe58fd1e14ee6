namespace kwb;

/// <summary>Sizes, pins and dresses a piece of the <see cref="Ui"/> kit. Each call returns the piece. y is up.</summary>
public static class Placement
{
    extension(Node piece)
    {
        /// <summary>Hands out the piece's component of that type, or the first below it.</summary>
        public Node As<T>(out T component)
            where T : Component
        {
            component =
                piece.GetInChildren<T>(includeInactive: true)
                ?? throw new InvalidOperationException($"{piece} has no {typeof(T).Name}.");
            return piece;
        }

        public Node As(out Node node) => node = piece;

        /// <summary>Makes it the last of its siblings: drawn over them, and laid out after them.</summary>
        public void BringToFront() => piece.SiblingIndex = int.MaxValue;

        /// <summary>Changes a setting that the kit has no word for.</summary>
        public Node Set<T>(Action<T> change)
            where T : class
        {
            change(piece.Require<T>());
            return piece;
        }

        public Node Named(string name)
        {
            piece.Name = name;
            return piece;
        }

        public Node Hidden()
        {
            piece.Hide();
            return piece;
        }

        public Node Size(float width, float height) => piece.Width(width).Height(height);

        public Node Width(float width) => piece.Set<Box>(box => Unstretch(box, 0).Width = width);

        public Node Height(float height) => piece.Set<Box>(box => Unstretch(box, 1).Height = height);

        /// <summary>As wide as the parent; in a row, takes a share of the spare width.</summary>
        public Node Wide(float share = 1) =>
            piece.Set<Box>(box => box.Stretch(Axes.X)).Set<Box>(box => box.Share = share);

        /// <summary>As tall as the parent; in a column of fixed height, takes the spare height.</summary>
        public Node Tall() => piece.Set<Box>(box => box.Stretch(Axes.Y));

        /// <summary>Just as large as its text or its children, but no smaller than a size given before.</summary>
        public Node Hug(Axes axes = Axes.Both)
        {
            var box = piece.Box();
            if (axes.HasFlag(Axes.X))
                Unstretch(box, 0);
            if (axes.HasFlag(Axes.Y))
                Unstretch(box, 1);
            box.Fit |= axes;
            return piece;
        }

        /// <summary>Gives up width where there is too little.</summary>
        public Node Yielding() => piece.Set<Box>(box => box.Shrinks = true);

        /// <summary>Covers the parent but for a margin, outside any row or column.</summary>
        public Node Fill(Padding margin = default)
        {
            var box = piece.Box();
            box.Stretch(Axes.Both);
            (box.Floats, box.Pivot, box.Extent) = (true, Spot.Centre, -margin.Size);
            box.Offset = new Vector2(margin.Left - margin.Right, margin.Bottom - margin.Top) / 2;
            return piece;
        }

        /// <summary>
        /// Pins the piece inside a <see cref="Spot"/> of its parent, outside any row or column. A wide piece stays wide at
        /// the top, centre and bottom.
        /// </summary>
        public Node At(Vector2 spot, float x = 0, float y = 0)
        {
            var box = piece.Box();
            for (var axis = 0; axis < 2; axis++)
            {
                if (box.Stretches(axis) && spot[axis] == 0.5f)
                    continue;
                if (box.Stretches(axis))
                    piece.Hug(axis == 0 ? Axes.X : Axes.Y);
                AnchorAt(box, axis, spot[axis]);
            }
            (box.Floats, box.Pivot, box.Offset) = (true, spot, new Vector2(x, y));
            return piece;
        }

        /// <summary>Pins the piece's centre on a spot of its parent, so that it straddles the edge.</summary>
        public Node On(Vector2 spot, float x = 0, float y = 0) =>
            piece.At(spot, x, y).Set<Box>(box => box.Pivot = Spot.Centre);

        /// <summary>Pins the piece elsewhere while the window is wide. To follow <see cref="At"/>.</summary>
        /// <param name="margin">Canvas units that it takes on either side of the column.</param>
        public Node InWideWindow(
            Vector2 spot,
            float x = 0,
            float y = 0,
            float scale = 1,
            float margin = WindowLayer.WideMargin
        ) =>
            piece.With(
                new WidePlace
                {
                    spot = spot,
                    offset = new Vector2(x, y),
                    scale = scale,
                    margin = margin,
                }
            );

        /// <summary>Moves the piece off its place, which stays reserved.</summary>
        public Node Nudged(float x, float y) => piece.Set<Box>(box => box.Offset += new Vector2(x, y));

        public Node Pad(Padding padding) => piece.Set<Layout>(layout => layout.Padding = padding);

        public Node Pad(float x, float y) => piece.Pad(new Padding(x, y));

        /// <summary>The room between the children of a row, column, card or grid.</summary>
        public Node Gap(float gap)
        {
            piece.Get<LineLayout>()?.Spacing = gap;
            piece.Get<GridLayout>()?.Spacing = new Vector2(gap);
            return piece;
        }

        /// <summary>
        /// Lets a column go on beside itself in what <see cref="Broad"/> has widened: each child stands below the shortest lane,
        /// and a tall one has a lane to itself.
        /// </summary>
        public Node InLanes(LaneOrder order = LaneOrder.InTurn)
        {
            piece.As<ColumnLayout>(out var column);
            (column.LaneWidth, column.Gutter, column.LaneOrder) = (BroadPlace.LeastLane, Theme.Gap, order);
            return piece;
        }

        /// <summary>Lets a page or a window be several columns wide where the window has room for them.</summary>
        /// <param name="column">The width of each, which is the inner one of the piece.</param>
        public Node Broad(int columns, float column) =>
            columns > 1 ? piece.With(new BroadPlace { most = columns, step = column + Theme.Gap }) : piece;

        /// <summary>The <see cref="Spot"/> where the children gather.</summary>
        public Node Align(Vector2 spot) => piece.Set<Layout>(layout => layout.Gravity = spot);

        public Node Tinted(Color color) => piece.Set<Graphic>(graphic => graphic.Color = color);

        public Node Tinted(Tone tone) => piece.Tinted(Theme.ColorOf(tone));

        /// <summary>Lets the piece be faded or locked as a whole.</summary>
        public Node Grouped(out Group group) => piece.With(new Group(), out group);

        public Node Scaled(float scale)
        {
            piece.LocalScale = new Vector2(scale);
            return piece;
        }

        public Node Turned(float degrees)
        {
            piece.LocalRotation = degrees;
            return piece;
        }
    }

    private static Box Unstretch(Box box, int axis)
    {
        if (!box.Stretches(axis))
            return box;
        AnchorAt(box, axis, box.Pivot[axis]);
        box.Extent = box.Extent.WithElement(axis, 0);
        return box;
    }

    private static void AnchorAt(Box box, int axis, float fraction) =>
        (box.AnchorMin, box.AnchorMax) = (
            box.AnchorMin.WithElement(axis, fraction),
            box.AnchorMax.WithElement(axis, fraction)
        );
}
