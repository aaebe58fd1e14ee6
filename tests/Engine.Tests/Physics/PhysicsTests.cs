/*
 * Checks enter and exit callbacks, layered queries and Physics.Slide on small scenes that each
 * test builds for itself. The callback tests let time run before they read the probes' journal.
 * The Slide tests have no mover in the scene: they pass in a position and a step, and feed the
 * result back in where a longer walk is needed.
 */
namespace Duskmere.Engine.Tests;

public sealed class PhysicsTests : EngineTest
{
    [Theory]
    [InlineData("hide zone")]
    [InlineData("hide hero")]
    [InlineData("destroy zone")]
    [InlineData("walk away")]
    public void Both_sides_hear_one_enter_and_one_exit(string parting)
    {
        List<string> journal = [];
        // Turned by 90 degrees, the zone reaches from -4 to 4 along Y and so meets the hero at (0,
        // 4). It is then only 1 wide, so walking to (4, 0) leaves it, which would not be so if the
        // turn were ignored.
        var zone = Scene.Add(Probe.NewNode("zone", journal).With(new BoxCollider { Size = new(8, 1) }));
        var hero = Scene.Add(Probe.NewNode("hero", journal).With(new CircleCollider { IsTrigger = false }));
        (zone.Rotation, hero.Position) = (90f, new(0, 4));
        RunFor(0.2f);

        Action part = parting switch
        {
            "hide zone" => zone.Hide,
            "hide hero" => hero.Hide,
            "destroy zone" => zone.Destroy,
            _ => () => hero.Position = new(4, 0),
        };
        part();
        RunFor(0.2f);

        Assert.Equal(
            ["hero.enter", "hero.exit", "zone.enter", "zone.exit"],
            journal.Where(line => line.EndsWith("enter") || line.EndsWith("exit")).Order()
        );
    }

    [Fact]
    public void A_listener_added_late_hears_also_after_another_component_has_gone()
    {
        List<string> journal = [];
        var zone = Place(new CircleCollider()).Node;
        Place(new CircleCollider());
        RunFor(0.1f);
        // The two circles have overlapped for a while when this probe arrives, and it must still
        // hear one enter. Removing the second probe must not cut off the first.
        zone.Add(new Probe { Journal = journal });
        zone.Add(new Probe()).RemoveFromNode();
        RunFor(0.1f);
        Assert.Single(journal, line => line.EndsWith("enter"));
    }

    [Fact]
    public void Queries_keep_to_their_layers()
    {
        // The circle at the origin is within reach but on layer 4, and the one at (4, 0) is on the
        // right layer but too far off.
        var ally = Place(new CircleCollider { Layer = 2 }, new(3, 0));
        Place(new CircleCollider { Layer = 4 });
        Place(new CircleCollider { Layer = 2 }, new(4, 0));
        Assert.Equal([ally], Physics.OverlapCircle(Vector2.Zero, 3f, layers: 2));
    }

    [Fact]
    public void A_mover_slides_along_a_tiled_wall_and_never_passes_it()
    {
        for (var x = -10; x <= 10; x += 2)
            Place(new BoxCollider { Size = new(2f, 0.2f), IsTrigger = false }, new(x, 2));

        var end = Physics.Slide(new(-6, 0), new(9, 9), radius: 0.5f);
        // The tiles' lower face is at 1.9, less the radius of 0.5. X must come close to the full
        // 3, so the seams between tiles may not catch the mover.
        Assert.Equal(1.4f, end.Y, 2);
        Assert.InRange(end.X, 2.5f, 3.1f);
    }

    [Fact]
    public void A_mover_over_whom_a_tiled_wall_is_built_comes_out_of_it()
    {
        for (var tile = -4; tile <= 4; tile += 2)
            Place(new BoxCollider { Size = new(2), IsTrigger = false }, new(tile, 0));
        // From 0.9 the shortest way out of the middle tile is sideways, 0.1 to its edge, but that
        // leads into the next tile. The mover has to come out below the whole row, near -1.6.
        foreach (var x in new[] { 0, 0.4f, 0.9f, 1 })
        {
            var end = Physics.Slide(new(x, -0.15f), Vector2.Zero, radius: 0.6f);
            Assert.True(end.Y < -1.5f, $"from {x} to {end}");
        }
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1.5f, 1)]
    [InlineData(1, 0.9f)]
    public void A_mover_goes_round_a_building_met_head_on_and_stops_at_a_long_wall(float x, float north)
    {
        Place(new BoxCollider { Size = new(8, 3), IsTrigger = false }, new(0, 4));
        for (var tile = -20; tile <= 20; tile += 2)
            Place(new BoxCollider { Size = new(2), IsTrigger = false }, new(tile, 14));

        var position = new Vector2(x, 0);
        for (var frame = 0; frame < 200; frame++)
            position = Physics.Slide(position, 0.1f * new Vector2(x * (1 - north), north), radius: 0.6f);
        // The long wall's lower face is at 13, less the radius of 0.6. The 200 steps of about 0.1
        // leave enough length for the way round the building.
        Assert.Equal(12.4f, position.Y, 1);
    }

    [Fact]
    public void A_mover_pushed_into_a_building_at_a_slant_stays_at_its_wall()
    {
        Place(new BoxCollider { Size = new(8, 3), IsTrigger = false }, new(0, 4));
        for (var angle = 50; angle < 90; angle += 5)
        {
            var position = new Vector2(0, 1);
            for (var frame = 0; frame < 200; frame++)
            {
                var before = position;
                position = Physics.Slide(position, 0.1f * Maths.Direction(angle), radius: 0.6f);
                Assert.True(position.Y > before.Y - 0.001f, $"{angle} degrees: from {before} back to {position}");
            }
            // The building ends at 5.5, so a mover above 6 has got past it.
            Assert.True(position.Y > 6, $"{angle} degrees: not round it, but at {position}");
        }
    }
}
