/*
 * Lays out a camera, lines, a polygon and a text by hand, with no call to start a game, then adds
 * the effects in three rows. Their order is a matter of age: flames, glow, lamp and zone run for a
 * second first, while bursts, sparks and the like come last and are still young after the short
 * Settle.
 */
namespace Duskmere.Playtest;

/// <summary>The shared effects and the world's renderers side by side, at dusk.</summary>
internal static class EffectSamples
{
    [Sample("Effects", Settle = 0.15f)]
    private static void Effects(DrivenGame game)
    {
        Color fire = Color.Hex(0xff9a2e),
            ice = Color.Hex(0x8fe3ff),
            heal = Color.Hex(0x7be05a);
        EngineTest.Place(
            new Camera
            {
                Background = Color.Hex(0x7cbd5b),
                HalfHeight = 20,
                Night = 0.6f,
            }
        );
        EngineTest.Place(
            new LineRenderer
            {
                Layer = DrawLayer.Ground,
                Color = Color.Hex(0xe3c386),
                Width = 3,
                Points = [new(-8, -18), new(-3, -16), new(3, -16), new(8, -18)],
            }
        );
        EngineTest.Place(
            new PolygonRenderer
            {
                Color = Color.Hex(0x8ccb66),
                Points = [new(-3, -1), new(1, -2), new(4, 0), new(0, 2)],
            },
            new(-6, 17)
        );
        EngineTest.Place(new WorldText { Text = "48 <size=150%><color=yellow>Critical!</color></size>" }, new(2, 17));
        // The lines start at y -9, -10.5 and -12, and each ends one unit higher than it starts, so
        // the tiling shows at a slant.
        foreach (var (row, sprite) in new[] { "Fx/Beam", "Fx/Dash", "Fx/Bolt0" }.Index())
            EngineTest
                .Place(
                    new LineRenderer
                    {
                        Sprite = Art.Get(sprite),
                        Tiled = true,
                        Width = 0.8f,
                        Color = ice,
                    }
                )
                .Set(new(-9, -9 - 1.5f * row), new(9, -8 - 1.5f * row));

        Row(-3, Fx.Rising(fire, "Fx/Flame", size: 1.5f), Fx.Glow(ice), Fx.Lamp(3), Fx.Zone(heal, 2.5f));
        game.RunFor(1);
        Row(11, Fx.Burst(fire, 2.5f), Fx.Ring(ice), Fx.Flash(fire));
        Row(4, Fx.Puff(Color.White), Fx.Spark(fire), Fx.Debris(Color.Hex(0xb9773f)));
    }

    private static void Row(float y, params Node[] effects)
    {
        // Centres the row on x = 0: four effects stand at -8.25, -2.75, 2.75 and 8.25, three at
        // -5.5, 0 and 5.5. The 2f matters, as whole-number division would push a row of four
        // aside.
        foreach (var (index, effect) in effects.Index())
            Scene.Add(effect.At(5.5f * (index - (effects.Length - 1) / 2f), y));
    }
}
