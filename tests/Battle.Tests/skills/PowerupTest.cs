/*
 * Gives power-up tests a hero on a field and two ways to equip him, by taking a power-up or by
 * hanging a component on a child node. Both run two frames before returning, so the test looks
 * after the game has reacted.
 */
namespace Duskmere.Game.Tests;

/// <summary>A field on which the hero is handed power-ups.</summary>
public abstract class PowerupTest : FieldTest
{
    protected static BurnSystem Burns => BurnSystem.SharedInstance;
    protected static ThunderGenerator Thunder => ThunderGenerator.SharedInstance;

    protected void Take(Powerup powerup)
    {
        powerup.ApplyAndNotify(Hero.Node);
        RunFrames(2);
    }

    protected T Attach<T>(T component)
        where T : Component
    {
        Hero.Node.AddChild(new Node().With(component));
        RunFrames(2);
        return component;
    }

    protected static StatChange Flat(StatType type, int amount) =>
        new()
        {
            type = type,
            isFlatMod = true,
            flatValue = amount,
        };
}
