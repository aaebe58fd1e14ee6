/*
 * Checks what the world painter and the draw list produce, by reading back the quads: their order,
 * tint, position and area. Tests add nodes to the scene, call Paint for a fresh set of quads, or
 * measure direct fills with Covered. Both helpers clear the one shared list first, so its content
 * is always that of the last drawing. The rest covers the camera, particles, allocation and the
 * comparison of two lists.
 */
namespace Duskmere.Engine.Tests;

public sealed class DrawingTests : EngineTest
{
    private static readonly Sprite Panel = new("Panel", new Rect(-20, -20, 40, 40), new Border(10, 10, 10, 10));

    private readonly DrawList list = new();
    private readonly Camera camera;

    public DrawingTests() => camera = Place(new Camera());

    [Fact]
    public void ThingsSortByLayerThenByTheirFeetAndAGroupSortsAsOne()
    {
        Scene.Add(Picture("shot", 9, DrawLayer.Shots));
        Scene.Add(Picture("near tree", -1));
        // The group sorts by its own height of 0, between the trees at 1 and -1; alone, the body
        // at -3 would come after the near tree. Its shadow still goes to its own layer, and order
        // puts the hat over the body.
        var figure = Scene.Add(
            new Node()
                .With(new SortGroup())
                .With(Picture("hat", 5, order: 1), Picture("body", -3), Picture("shadow", 0, DrawLayer.Shadow))
        );
        Scene.Add(Picture("far tree", 1));
        Scene.Add(Picture("out of sight", 100));
        Scene.Add(Picture("hidden", 0)).Hide();
        Assert.Equal(
            ["shadow", "far tree", "body", "hat", "near tree", "shot"],
            Paint().Select(quad => quad.Picture!.ToString())
        );

        // The flash reaches the parts that sort with the group, but not the shadow.
        figure.Require<SortGroup>().Flash = Color.Red;
        Assert.Equal(
            ["body", "hat"],
            Paint().Where(quad => quad.Paint.Flash == Color.Red).Select(quad => quad.Picture!.ToString())
        );
    }

    [Fact]
    public void WhatGlidesInStepsIsDrawnAdvancingEvenlyInEveryFrame()
    {
        var shot = Place(new Glider());
        shot.Node.AddChild(Picture("shot", 0));
        RunFrames(2);
        for (int frame = 0; frame < 12; frame++)
        {
            float before = DrawnX();
            RunFrames();
            // Movement happens in steps, so equal advances in all frames mean that the drawn
            // position is blended between steps.
            Assert.Equal(Glider.Speed * FrameTime, DrawnX() - before, 0.001f);
        }

        // Quad corners are scaled by the zoom; dividing by it gives world units.
        float DrawnX() => Paint().Single().A.Position.X / camera.Zoom;
    }

    [Fact]
    public void NightDarkensTheGroundAndBuildingsButNotUnits()
    {
        Scene.Add(Picture("road", 0, DrawLayer.Ground));
        Scene.Add(new Node().With(new SortGroup { Shaded = true }).With(Picture("tower", 0)));
        // The height of -1 puts the hero after the tower, which fixes the order of tints expected
        // below.
        Scene.Add(Picture("hero", -1));
        camera.Night = 1;
        Assert.Equal([camera.Ambient, camera.Ambient, Color.White], Paint().Select(quad => quad.Paint.Tint));
        // With a white ambient colour the check above would pass without any darkening.
        Assert.NotEqual(Color.White, camera.Ambient);
    }

    [Fact]
    public void WhatFadesIsDrawnForAMomentOnceItIsHidden()
    {
        var stall = Scene.Add(new Node().With(new Group { FadeSeconds = 0.2f }).With(Picture("stall", 0)));
        Assert.Equal(1, PaintFor(0.3f));
        stall.Hide();
        // Half of the 0.2 s fade has passed, so about half the opacity is left, with leeway for
        // whole frames.
        Assert.InRange(PaintFor(0.1f), 0.3f, 0.7f);
        Assert.Equal(0, PaintFor(0.2f));

        float PaintFor(float seconds)
        {
            float alpha = 0;
            for (float end = Clock.RealTime + seconds; Clock.RealTime < end; )
            {
                RunFrames();
                // Only the last frame's value is returned; when nothing is drawn the sum is 0.
                alpha = Paint().Sum(quad => quad.Paint.Tint.A);
            }
            return alpha;
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    [InlineData(400, 1000)]
    public void TheCameraShowsItsHalfHeightInAnyWindow(int width, int height)
    {
        (Viewport.Pixels, camera.Position) = (new Vector2(width, height), new Vector2(7, 3));
        var top = camera.ScreenToWorld(Viewport.PixelToScreen(new Vector2(width / 2, 0)));
        // Half the view is 30.5 high, so the top edge is at 3 + 30.5 whatever the window's width
        // or shape.
        Assert.True(top.DistanceTo(new Vector2(7, 33.5f)) < 0.001f);
        Assert.True(camera.WorldToViewport(top).DistanceTo(new Vector2(0.5f, 1)) < 0.001f);
    }

    [Fact]
    public void FillsCoverTheirShareOfTheArea()
    {
        var (area, flat) = (new Rect(0, 0, 100, 50), Matrix3x2.Identity);
        Assert.Equal(5000, Covered(() => list.Sliced(Panel, area, flat, Color.White)), 0);
        // The first slice is the corner piece, as large as the border of 10 by 10.
        Assert.Equal(new Vector2(10, 10), list.Quads[0].C.Position);
        // The tiles neither fit the area evenly nor start at its corner, yet the cut ones must
        // still add up to exactly 5000.
        Assert.Equal(5000, Covered(() => list.Tiled(Panel, area, flat, Color.White, new(30, 30), new(0.4f, -0.2f))), 0);
        Assert.Equal(250, Covered(() => list.FilledLinear(Panel, area, flat, Color.White, 0.05f)), 0);
        Assert.Equal(1250, Covered(() => list.FilledRadial(Panel, area, flat, Color.White, 0.25f)), 0);
        // Reads the radial fill that the last call left in the list: corner C is at or beyond the
        // centre (50, 25), with a tolerance of 1.
        Assert.All(list.Quads.ToArray(), quad => Assert.True(quad.C.Position is { X: > 49, Y: > 24 }));
    }

    [Fact]
    public void ABurstPlaysOutAndReplaysWhenShownAgain()
    {
        var particles = Place(new Particles { Burst = 5, Lifetime = 0.3f });
        // The second round proves that hiding and showing starts the burst afresh.
        for (int round = 0; round < 2; round++)
        {
            Assert.True(particles.IsPlaying);
            RunFrames();
            Assert.Equal(5, particles.Count);
            RunFor(0.35f);
            Assert.False(particles.IsPlaying);
            particles.Node.Hide();
            particles.Node.Show();
        }
    }

    [Fact]
    public void PaintingACrowdMakesNoGarbagePerFigure()
    {
        for (int i = 0; i < 200; i++)
            Scene.Add(Picture("mob", i % 20).With(new SortGroup()).With(new WorldText { Text = "12" }));
        var painter = new WorldPainter();
        // A first drawing lets buffers and caches grow, so that only the lasting cost is measured.
        painter.Draw(list);
        list.Clear();
        long before = GC.GetAllocatedBytesForCurrentThread();
        painter.Draw(list);
        // The limit comes to 5 bytes for each of the 200 figures, less than the smallest object
        // takes.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        Assert.Equal(200 * 5, list.Quads.Length);
    }

    private static Node Picture(string id, float y, DrawLayer layer = DrawLayer.Standing, int order = 0) =>
        new Node(id) { LocalPosition = new Vector2(0, y) }.With(
            new SpriteRenderer
            {
                Sprite = new Sprite(id, Panel.Box),
                Layer = layer,
                Order = order,
            }
        );

    /// <summary>
    /// Returns a copy, so the result survives the next clearing of the list.
    /// </summary>
    private Quad[] Paint()
    {
        list.Clear();
        new WorldPainter().Draw(list);
        return list.Quads.ToArray();
    }

    /// <summary>
    /// Sums the quads' areas, each as half the cross product of its diagonals: for a 10 by 10
    /// square, |200| / 2 = 100. Overlaps count twice, so both gaps and overlaps spoil the total.
    /// </summary>
    private float Covered(Action draw)
    {
        list.Clear();
        draw();
        return list
            .Quads.ToArray()
            .Sum(quad =>
                MathF.Abs(
                    Vector2.Dot((quad.C.Position - quad.A.Position).Perpendicular, quad.D.Position - quad.B.Position)
                ) / 2
            );
    }

    private sealed class Glider : Component
    {
        public const float Speed = 20;

        /// <summary>
        /// Moves only in steps, which is what leaves the frames between them to be blended.
        /// </summary>
        protected override void OnStep() => Node.Glide(new Vector2(Speed * Clock.Delta, 0));
    }

    [Fact]
    public void OnlyWhereSomethingMovedDoPicturesDiffer()
    {
        Assert.Null(Of(100).DifferenceFrom(Of(100)));
        // The sprite covers 90 to 110 in one list and 140 to 160 in the other, so the changed area
        // runs from 90 to 160. The unmoved sprite at -300 does not widen it.
        Assert.Equal(new Rect(90, -10, 70, 20), Of(100).DifferenceFrom(Of(150)));
        // Against a list with no quads the whole view counts as changed.
        Assert.Equal(Viewport.Bounds, Of(100).DifferenceFrom(new DrawList()));

        static DrawList Of(float x)
        {
            var list = new DrawList();
            list.Sprite(null, new Rect(-300, 0, 20, 20), Matrix3x2.Identity, Color.White);
            list.Sprite(null, Rect.Around(new(x, 0), new(20, 20)), Matrix3x2.Identity, Color.White);
            return list;
        }
    }
}
