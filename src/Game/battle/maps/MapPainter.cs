/*
 * Builds the Land node from a map, its layout and a landscape's colours. Paint runs the steps in
 * turn: clearing, roads, ponds, thickets, strewn marks, woods and placed scenery. They add shapes
 * through Fill and Stroke and pictures through Mark and Plant, and Coat settles which paint lies
 * on top. One seeded generator feeds every step, so an added, dropped or reordered draw shifts
 * what is scattered after it. The generator and the node are fields that Paint uses up, so each
 * painting needs a new painter.
 */
namespace kwb;

/// <summary>Paints a map's land: the clearing with its roads and ponds, the woods around it, and all that is strewn on them.</summary>
public sealed class MapPainter(MapFile map, MapLayout layout, Landscape landscape)
{
    /// <summary>The node that holds all that it paints.</summary>
    public const string Land = "Land";

    /// <summary>How far the woods reach beyond the clearing: what a very wide window shows from its edge.</summary>
    private static readonly Vector2 WoodsDepth = new(76, 38);

    /// <summary>Over this last stretch the woods thin out, so that a still wider window shows no straight end.</summary>
    private const float WoodsFringe = 40;

    /// <summary>A pond up to this wide would vanish behind reeds.</summary>
    private const float PuddleWidth = 5;

    // The map's own generator: the same land every time, and the battle's chances are left alone.
    private readonly Random random = new(map.seed);
    private readonly Node land = new(Land);
    private readonly Rect clearing = Polygons.Bounds(layout.Boundary);

    /// <summary>The ground's coats of paint, bottom first.</summary>
    private enum Coat
    {
        /// <summary>
        /// The number of each coat becomes its renderer's Order, so moving a name changes what
        /// covers what.
        /// </summary>
        Wilds,
        Verge,
        Clearing,
        Patch,
        RoadEdge,
        Road,
        Shore,
        Water,
        Shallows,
        Marks,
    }

    /// <summary>
    /// A clearing of 60 by 40 gives woods of 212 by 116, as the depth is added on both sides.
    /// </summary>
    private Rect Woods => Rect.Around(clearing.Center, clearing.Size + 2 * WoodsDepth);
    private Color Verge => Color.Lerp(landscape.wilds, landscape.ground, 0.5f);

    public Node Paint()
    {
        PaintClearing();
        PaintRoads();
        foreach (var pond in layout.Ponds)
            PaintPond(pond);
        foreach (var thicket in layout.Thickets)
            PlantThicket(thicket);
        StrewGround();
        PlantWoods();
        foreach (var (picture, places) in map.scenery)
        foreach (var place in places)
            land.AddChild(MapProps.Scenery(picture)).LocalPosition = place;
        return land;
    }

    private void PaintClearing()
    {
        // The wilds reach far past the planted woods, so bare ground colour goes on where the
        // trees stop.
        var far = clearing.Grown(300);
        Fill([far.Min, far.Min.WithX(far.Max.X), far.Max, far.Max.WithX(far.Min.X)], landscape.wilds, Coat.Wilds);
        // Grown by 3.5 here against 1 for the ground, so a rim of the blended colour shows round
        // the clearing.
        Fill(MapLayout.Grown(layout.Boundary, 3.5f), Verge, Coat.Verge);
        if (landscape.IsFlooded)
            PaintLake();
        Fill(MapLayout.Grown(layout.Boundary, 1), landscape.ground, Coat.Clearing);
        // Beyond is negative inside, so only spots more than 5 within the edge become the middle
        // of a patch.
        foreach (var spot in Scatter(clearing, 13).Where(spot => layout.Beyond(spot) < -5))
            Fill(
                MapLayout.Blob(spot, new Vector2(Between(4, 6.5f), Between(2.4f, 4)), Between(0, 6)),
                landscape.patch,
                Coat.Patch
            );
    }

    private void PaintLake()
    {
        // The ground is painted over this, grown by 1, which leaves a strip of shore about 0.7
        // wide.
        Fill(MapLayout.Grown(layout.Boundary, 1.7f), landscape.shore, Coat.Verge);
        foreach (var spot in Scatter(Woods, 8).Where(spot => layout.Beyond(spot) > 4))
            Mark("ripples", spot, Color.White.WithAlpha(0.35f));
    }

    private void PaintRoads()
    {
        const float edge = 0.4f;
        foreach (var road in layout.Roads)
        {
            // The edge is a wider stroke below the road: 5.2 under 4.4 leaves 0.4 on either side.
            Stroke(road, MapLayout.RoadWidth + 2 * edge, landscape.roadEdge, Coat.RoadEdge);
            Stroke(road, MapLayout.RoadWidth, landscape.road, Coat.Road);
            // On a paved map the test stops before the draw, so changing paved alters how many
            // draws are used up and moves what is scattered later. This is why a daylight
            // landscape must match the other in it.
            foreach (var spot in road.Where(_ => !landscape.paved && random.Next(4) == 0))
                Mark("pebbles", spot + new Vector2(Between(-1.2f, 1.2f), Between(-1, 1)), landscape.roadEdge);
        }

        var square = MapLayout.Blob(map.mainBase + new Vector2(0, -1), new Vector2(8.5f, 6), map.seed);
        Fill(MapLayout.Grown(square, edge), landscape.roadEdge, Coat.RoadEdge);
        Fill(square, landscape.road, Coat.Road);
        // Every second of the blob's 32 corners, drawn in by 1.3, makes a ring of 16 stones.
        foreach (var spot in MapLayout.Grown(square, -1.3f).Where((_, i) => i % 2 == 0))
            LayStone(spot + new Vector2(Between(-0.3f, 0.3f)));
        if (landscape.paved)
            foreach (var spot in Scatter(clearing, 2.1f))
                // None lies across a road's edge.
                if (layout.FromRoads(spot) < -0.7f && !Polygons.Contains(square, spot))
                    LayStone(spot);
        foreach (var zone in layout.Zones)
            land.AddChild(MapProps.Rift()).LocalPosition = zone;
    }

    private void PaintPond(Vector2[] pond)
    {
        Fill(MapLayout.Grown(pond, 0.7f), landscape.shore, Coat.Shore);
        // Marks where the water starts among the children, so that the glow below reaches what was
        // added since and leaves the shore to darken.
        var firstOfWater = land.Children.Count;
        Fill(pond, landscape.water * new Color(0.75f, 0.82f, 0.9f), Coat.Water);
        // Shrunk by 0.35 and moved down by 0.25, the surface leaves a darker rim that is widest on
        // the north side.
        var surface = Array.ConvertAll(MapLayout.Grown(pond, -0.35f), corner => corner - new Vector2(0, 0.25f));
        Fill(surface, landscape.water, Coat.Shallows);
        var bounds = Polygons.Bounds(pond);
        if (landscape.WaterGlows)
        {
            // Hottest in the middle, and by night it lights the banks.
            Fill(MapLayout.Grown(pond, -1.4f), Color.Lerp(landscape.water, landscape.glow, 0.35f), Coat.Shallows);
            Fill(MapLayout.Grown(pond, -2.4f), Color.Lerp(landscape.water, landscape.glow, 0.65f), Coat.Shallows);
        }
        foreach (var spot in Scatter(bounds, 3.4f).Where(spot => MapLayout.SignedDistance(pond, spot) < -1.5f))
            Mark("ripples", spot, Color.White.WithAlpha(0.5f));
        if (landscape.marks.Contains("tuft") && bounds.Width > PuddleWidth)
        {
            // A blob has 32 corners, so 4 and 20 lie opposite each other, and the lily floats
            // three tenths of the way across. The reeds' numbers below count on the same 32.
            Mark("lily", Vector2.Lerp(pond[4], pond[20], 0.3f), Color.White);
            foreach (var corner in (int[])[3, 5, 14, 25])
                Plant("reeds", pond[corner]);
        }
        if (!landscape.WaterGlows)
            return;
        // Everything added since the mark must have a Renderer, so the lamp joins only after this
        // loop.
        foreach (var part in land.Children.Skip(firstOfWater))
            KeepBright(part.Require<Renderer>());
        var light = Fx.Lamp(0.8f * MathF.Max(bounds.Width, bounds.Height)).At(bounds.Center.X, bounds.Center.Y);
        light.GetInChildren<NightLight>()!.Color = landscape.water.WithAlpha(0.45f);
        land.AddChild(light);
    }

    /// <summary>The night darkens the whole ground layer, so what glows goes to the bottom of the next.</summary>
    private static void KeepBright(Renderer paint)
    {
        // Taking 100 from each keeps the coats in order among themselves: Water goes from 7 to -93
        // and Marks from 9 to -91. What is on another layer, stays there.
        if (paint.Layer == DrawLayer.Ground)
            (paint.Layer, paint.Order) = (DrawLayer.Decal, paint.Order - 100);
    }

    private void PlantThicket(Vector2[] thicket)
    {
        // Shore and Water are borrowed for their rank, which puts a thicket above the roads as it
        // does a pond.
        Fill(MapLayout.Grown(thicket, 0.9f), Verge, Coat.Shore);
        Fill(thicket, landscape.wilds, Coat.Water);
        foreach (
            var spot in Scatter(Polygons.Bounds(thicket), 2.7f)
                .Where(spot => MapLayout.SignedDistance(thicket, spot) < -0.5f)
        )
        {
            // Only low things grow along the north side, where a crown would hide whoever passes behind.
            var hasHeadroom = Polygons.Contains(thicket, spot + new Vector2(0, 3.5f));
            Plant(Pick(hasHeadroom ? landscape.woods : landscape.undergrowth), spot);
        }
    }

    private void StrewGround()
    {
        foreach (
            var spot in Scatter(clearing.Grown(4), 3.6f)
                .Where(spot =>
                    layout.FromRoadsAndObstacles(spot) > 1.6f && !(landscape.IsFlooded && layout.Beyond(spot) > 0)
                )
        )
        {
            // One draw decides all. With three flowers listed, below 0.42 is a mark, up to 0.495 a
            // flower and above 0.88 undergrowth if there is room; the rest stays bare.
            var draw = random.NextSingle();
            if (draw < 0.42f)
                Mark(Pick(landscape.marks), spot, landscape.grass);
            else if (draw < 0.42f + 0.025f * landscape.flowers.Length)
                Mark(Pick(landscape.flowers), spot, Color.White);
            else if (draw > 0.88f && layout.Beyond(spot) < -3 && layout.IsVacant(spot))
                Plant(Pick(landscape.undergrowth), spot);
        }
    }

    private void PlantWoods()
    {
        foreach (var spot in Scatter(Woods, 4.4f))
        {
            var beyond = layout.Beyond(spot);
            // A tree south of the clearing stands back, or its crown would hide whoever walks along the edge.
            var isWoods = beyond > 1.5f && layout.Beyond(spot + new Vector2(0, 4)) > 0;
            // Beyond 12 the woods keep a density of 0.6 as far as 36 from the edge, then thin out:
            // 0.3 at 56 and nothing from 76 on.
            var density =
                !isWoods ? 0.7f
                : beyond < 12 ? 0.95f
                : 0.6f * MathF.Min(1, (WoodsDepth.X - beyond) / WoodsFringe);
            // The draw is made only for spots that pass the first test. IsVacant, which goes
            // through roads, plots and walls, is asked last and only within 8 of the edge.
            if (beyond > -1.5f && random.NextSingle() < density && (beyond > 8 || layout.IsVacant(spot)))
                Plant(Pick(isWoods ? landscape.woods : landscape.undergrowth), spot);
        }
    }

    /// <summary>One point somewhere in each cell of a staggered grid: even, but without rows.</summary>
    private IEnumerable<Vector2> Scatter(Rect area, float spacing)
    {
        // Points are made one at a time, so their draws alternate with those of the loop that uses
        // them; collecting them in a list first would change the land. With a spacing of 4, odd
        // rows start at 2, and each point strays up to 1.2 along either axis.
        for (var row = 0; row * spacing < area.Height; row++)
        for (var x = row % 2 * spacing / 2; x < area.Width; x += spacing)
            yield return area.Min
                + new Vector2(x, row * spacing)
                + spacing * new Vector2(Between(-0.3f, 0.3f), Between(-0.3f, 0.3f));
    }

    private void Fill(Vector2[] shape, Color color, Coat coat) =>
        land.AddChild($"{coat}")
            .Add(
                new PolygonRenderer
                {
                    Points = shape,
                    Color = color,
                    Order = (int)coat,
                }
            );

    private void Stroke(Vector2[] line, float width, Color color, Coat coat) =>
        land.AddChild($"{coat}")
            .Add(
                new LineRenderer
                {
                    Points = [.. line],
                    Local = true,
                    Width = width,
                    Color = color,
                    Layer = DrawLayer.Ground,
                    Order = (int)coat,
                }
            );

    private void LayStone(Vector2 at) => Mark("flagstone", at, landscape.roadEdge.WithAlpha(0.55f));

    /// <summary>
    /// Each mark uses one draw for its flip, so leaving one out shifts the later ones.
    /// </summary>
    private void Mark(string picture, Vector2 at, Color tint) =>
        land.AddChild(picture, at)
            .Add(
                new SpriteRenderer
                {
                    Sprite = Art.Get("Ground/" + picture),
                    Color = tint,
                    FlipX = random.Next(2) == 0,
                    Layer = DrawLayer.Ground,
                    Order = (int)Coat.Marks,
                }
            );

    /// <summary>
    /// The size takes a draw of its own, after the one with which a caller picked the picture.
    /// </summary>
    private void Plant(string picture, Vector2 at)
    {
        var plant = land.AddChild(MapProps.Scenery(picture));
        plant.LocalPosition = at;
        plant.LocalScale = new Vector2(Between(0.88f, 1.15f));
    }

    private float Between(float min, float max) => Maths.Lerp(min, max, random.NextSingle());

    /// <summary>
    /// Needs at least one name, which MapBuilder.LandscapeOf checks for the landscape's lists.
    /// </summary>
    private string Pick(string[] names) => names[random.Next(names.Length)];
}
