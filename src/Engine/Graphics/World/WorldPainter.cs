/*
 * Walks the node tree depth first, handing place, order, paint, shading and lag down by value, so
 * a node's changes reach only itself and its descendants. Each enabled renderer met adds a sort
 * key to entries and its paint and lag to found; the sorted keys then lead back into found by
 * index. These lists, the ambient colour and the sequence serve one Draw at a time, so calls on
 * one painter must not overlap.
 */
using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>Gathers the renderers of the shown nodes, sorts them and draws them. Nothing is kept between frames.</summary>
public sealed class WorldPainter
{
    /// <summary>Where a renderer or a whole group sorts.</summary>
    private readonly record struct Place(DrawLayer Layer, int Order, float Height, float Depth, int Sequence);

    /// <summary>What the groups above a node hand down to it.</summary>
    private readonly record struct Inherited(Place? Place, int Order, Paint Paint, bool Shaded);

    /// <summary>
    /// Members of one group share an equal Outer, down to its sequence, so they stay together and
    /// only Inner parts them.
    /// </summary>
    private readonly record struct Entry(Place Outer, Place Inner, int Index) : IComparable<Entry>
    {
        public int CompareTo(Entry other) =>
            Compare(Outer, other.Outer) is not 0 and var order ? order : Compare(Inner, other.Inner);

        /// <summary>
        /// Negative means drawn earlier, so behind. Height and depth compare b to a: of heights 5
        /// and 2, 5 comes first and 2 covers it.
        /// </summary>
        private static int Compare(in Place a, in Place b) =>
            a.Layer != b.Layer ? a.Layer - b.Layer
            : a.Order != b.Order ? a.Order.CompareTo(b.Order)
            : a.Height != b.Height ? b.Height.CompareTo(a.Height)
            : a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth)
            : a.Sequence - b.Sequence;
    }

    private readonly List<Entry> entries = [];
    private readonly List<(Renderer Renderer, Paint Paint, Vector2 Lag)> found = [];
    private Color ambient;
    private int sequence;

    /// <summary>Draws the current scene as its camera sees it.</summary>
    public void Draw(DrawList list)
    {
        if (Camera.Main is not { } camera)
            return;
        list.Background = camera.Background * camera.Ambient;
        Draw(list, Scene.Roots, camera.ViewMatrix, camera.Ambient);
    }

    public void Draw(DrawList list, IReadOnlyList<Node> roots, in Matrix3x2 view, Color ambient)
    {
        (this.ambient, sequence) = (ambient, 0);
        for (int i = 0; i < roots.Count; i++)
            Gather(roots[i], new Inherited(null, 0, Color.White, false), Vector2.Zero);
        // This sort is not stable; the sequence settles ties by tree order.
        CollectionsMarshal.AsSpan(entries).Sort();
        foreach (var entry in entries)
        {
            var (renderer, paint, lag) = found[entry.Index];
            // The lag is in world units, so it must be applied before the view.
            renderer.Draw(list, lag == Vector2.Zero ? view : Matrix3x2.CreateTranslation(lag) * view, paint);
        }
        entries.Clear();
        found.Clear();
    }

    private void Gather(Node node, Inherited above, Vector2 lag)
    {
        // What lies under something that is fading out is not active either.
        if (!node.ActiveSelf && node.OwnGroup is not { Lingers: true })
            return;
        if (node.OwnBox == null && node.OwnGroup is { } group)
            above = Fade(group, above);
        else if (node.OwnBox != null && node.Get<Showcase>() != null)
            return;
        lag += node.DrawingLag;
        var components = node.Components;
        // Groups go before renderers, so that a group covers its own node's renderers wherever it
        // stands in the list.
        for (int i = 0; i < components.Count; i++)
            if (components[i] is SortGroup { Enabled: true } sorted)
                above = Enter(sorted, above);
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Renderer { Enabled: true } renderer)
                Add(renderer, above, renderer is Particles { LeftBehind: true } ? Vector2.Zero : lag);
        for (int i = 0; i < node.Children.Count; i++)
            Gather(node.Children[i], above, lag);
    }

    private static Inherited Fade(Group group, in Inherited above)
    {
        var tint = above.Paint.Tint;
        return above with { Paint = above.Paint with { Tint = tint with { A = tint.A * group.Fade() } } };
    }

    /// <summary>
    /// A nested group that belongs keeps the outer place and adds its order: nested order 2 and
    /// renderer order 1 sort at 3 inside. Otherwise it opens a new place, yet still takes the
    /// colours from above.
    /// </summary>
    private Inherited Enter(SortGroup group, in Inherited above)
    {
        var paint = Join(group, above.Paint);
        bool shaded = above.Shaded || group.Shaded;
        return Belongs(group, above)
            ? new Inherited(above.Place, above.Order + group.Order, paint, shaded)
            : new Inherited(PlaceOf(group), 0, paint, shaded);
    }

    private void Add(Renderer renderer, in Inherited above, Vector2 lag)
    {
        bool grouped = Belongs(renderer, above);
        var outer = grouped ? above.Place!.Value : PlaceOf(renderer);
        var inner = new Place(default, above.Order + renderer.Order, 0, renderer.Node.Depth, sequence++);
        var paint = Join(renderer, grouped ? above.Paint : Color.White with { A = above.Paint.Tint.A });
        // A shadow below a shaded standing group is not darkened unless it is shaded itself.
        if (renderer.Shaded || (grouped && above.Shaded) || outer.Layer == DrawLayer.Ground)
            paint = paint with { Tint = paint.Tint * ambient };
        entries.Add(new Entry(outer, inner, found.Count));
        found.Add((renderer, paint with { Additive = renderer.Additive }, lag));
    }

    /// <summary>
    /// False without a group above, which lets Add read the place's value once this holds.
    /// </summary>
    private static bool Belongs(Visual visual, in Inherited above) =>
        above.Place is { } group && (visual.Layer == DrawLayer.Standing || visual.Layer == group.Layer);

    /// <summary>
    /// Forward lowers the height: 4 with Forward 1 sorts as 3. Other layers use 0, leaving order,
    /// depth and sequence.
    /// </summary>
    private Place PlaceOf(Visual visual) =>
        new(
            visual.Layer,
            visual.Order,
            visual.Layer == DrawLayer.Standing ? visual.Node.Position.Y - visual.Forward : 0,
            visual.Node.Depth,
            sequence++
        );

    /// <summary>
    /// Tints multiply, so alphas of 0.5 and 0.5 give 0.25. Flashes do not mix: the stronger wins,
    /// and a tie goes to the one above.
    /// </summary>
    private static Paint Join(Visual visual, in Paint above) =>
        new(
            visual.Color * above.Tint,
            visual.Flash.A > above.Flash.A ? visual.Flash : above.Flash,
            visual.Grey || above.Grey
        );
}
