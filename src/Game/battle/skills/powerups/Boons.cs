/*
 * Pool lists the power-ups on offer, and Effects supplies the node templates behind those that
 * attach a component to the hero's side of the fight. The two meet only through the name: Effect
 * looks up the key that Template registered under the same folder. The "swift" entry changes a
 * stat directly and has no template.
 */
namespace kwb;

/// <summary>The power-ups that lie out in some nights. Each changes how the hero fights for the rest of the battle.</summary>
public static class Boons
{
    /// <summary>
    /// Prefixes template keys and icon names alike, so a power-up's name must fit both.
    /// </summary>
    private const string Folder = "Powerups/";

    /// <summary>
    /// Builds new power-up objects at each read, so keep the result if identity matters.
    /// </summary>
    public static PowerupPoolProfile Pool =>
        new()
        {
            powerupPool =
            [
                Effect("burst"),
                Effect("unhurt"),
                Effect("thunder"),
                Effect("storm"),
                Effect("embers"),
                Named(new StatPowerup { statChanges = [new() { type = StatType.MoveSpeed, value = 0.3f }] }, "swift"),
            ],
        };

    /// <summary>
    /// A name used with Effect in the pool needs its entry here. The chance for "thunder" is
    /// written 1 / 8f because whole-number division would give 0 instead of 0.125.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Effects() =>
        [
            Template("burst", static () => new ShootBulletsOnDeath { numOfBullets = 8, damageMultiplier = 0.35f }),
            Template(
                "unhurt",
                static () =>
                    new DmgAndMSOnNotHurt
                    {
                        damageBoostPerTick = 0.05f,
                        secsPerTick = 1,
                        maxTicks = 20,
                    }
            ),
            Template("thunder", static () => new ThunderOnHit { chanceToHit = 1 / 8f, attackFactor = 3 }),
            Template(
                "storm",
                static () =>
                    new ThunderOverTime
                    {
                        attackFactor = 3,
                        cooldown = 1.5f,
                        thundersPerWave = 1,
                        rangeX = PlayerController.BaseAttackRange,
                        rangeY = PlayerController.BaseAttackRange,
                    }
            ),
            // Twice the attack in all, since a burn ticks some forty times.
            Template(
                "embers",
                static () =>
                    new BurnOnWalk
                    {
                        attackFactor = 0.05f,
                        range = 3,
                        distanceToCast = 8,
                    }
            ),
        ];

    private static Powerup Effect(string name) =>
        Named(new AttachPrefabPowerup { prefab = Templates.Get(Folder + name) }, name);

    /// <summary>
    /// Fills in the given object and returns that same one. For "swift" the keys are
    /// powerup_swift_name and powerup_swift_description, and the icon is Powerups/swift.
    /// </summary>
    private static Powerup Named(Powerup powerup, string name)
    {
        powerup.nameStringID = new($"powerup_{name}_name");
        powerup.descriptionStringID = new($"powerup_{name}_description");
        powerup.icon = Art.Get(Folder + name);
        return powerup;
    }

    /// <summary>
    /// The component is made inside the factory, so each node built gets its own and shares no
    /// counters or timers with another.
    /// </summary>
    private static (string, Func<Node>) Template(string name, Func<Component> effect) =>
        (Folder + name, () => new Node(name).With(effect()));
}
