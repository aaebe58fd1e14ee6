/*
 * Fits an enemy with a `SpecialUser` that holds its special, and with the children or components
 * which that special looks up when used. The public methods take a unit and its figure, the shape
 * of `EnemyLook.Extras`, which `EnemyBuilder` calls once the unit is complete. The duration has to
 * cover both wind-up and action, since `SpecialUser` keeps the enemy from walking for just that
 * long.
 */
using kwb.AISpecials;

namespace kwb;

/// <summary>The specials that enemies' looks are fitted with, and the parts that each needs.</summary>
public static class EnemySpecials
{
    private const string SlimeShot = "bullet_slime";
    private const string SlimePath = EnemySkillsUtilities.SkillObjects + SlimeShot;
    private const int SplashDrops = 6;

    public static void Roar(AIComponent unit, Figure _) =>
        Fit(unit, new AIChangeAnimationSpecial(), range: 9, cooldown: 9, duration: 0.6f).heroOnly = true;

    /// <summary>
    /// The dash gets its velocity only after the wind-up, which leaves 1.3 - 0.7 = 0.6 seconds at
    /// speed 16, about 9.6 units.
    /// </summary>
    public static void Swoop(AIComponent unit, Figure _) =>
        Fit(unit, new AIRunAtSpecial(0.7f, 16), range: 12, cooldown: 8, duration: 1.3f).heroOnly = true;

    public static void Pop(AIComponent unit, Figure _) =>
        Fit(unit, new AISuicideSpecial(1.5f), range: 3.5f, cooldown: 4, duration: 2).heroOnly = true;

    public static void Spit(AIComponent unit, Figure _) =>
        Fit(unit, new AIShootSpecial(SlimeShot, 10), range: 11, cooldown: 4, duration: 0.4f);

    public static void Splash(AIComponent unit, Figure _)
    {
        Fit(unit, new AISpawnSpecial(0.6f, 2), range: 8, cooldown: 8, duration: 1.4f);
        var spawner = unit.Node.Add(new Spawner { spawnedObject = Templates.Get(SlimePath), initialSpeed = 6 });
        // Six points on a circle of radius 0.4 in the node's units, 60 degrees apart: 0, 60 and so
        // on to 300.
        spawner.spawnPoints =
        [
            .. Enumerable
                .Range(0, SplashDrops)
                .Select(i => unit.Node.AddChild("Drop", 0.4f * Maths.Direction(i * 360f / SplashDrops))),
        ];
    }

    public static void Glare(AIComponent unit, Figure _)
    {
        const float Windup = 1.1f;
        // `AILasersSpecial` finds the beams by these tags, so they must match those given to
        // `AddBeam`. The laser shows for 0.35 seconds after the wind-up and ends at 1.45, inside
        // the 1.6.
        var user = Fit(unit, new AILasersSpecial(Windup, "Warning", "Laser"), range: 11, cooldown: 9, duration: 1.6f);
        AddBeam("Warning", "Ray", Color.Hex(0xffb3c1, 0.8f), 0.3f, Windup, damageFactor: 0);
        AddBeam("Laser", "GlareRay", Color.White, 1.3f, 0.35f, damageFactor: 0.6f);

        void AddBeam(string tag, string look, Color color, float width, float seconds, float damageFactor)
        {
            // Hidden until the special shows it, because `EyeBeam` draws its line and strikes on
            // being enabled.
            var node = unit.Node.AddChild(new Node(tag) { Tag = tag }.Hidden());
            var line = node.Add(
                new LineRenderer
                {
                    Sprite = Art.Get($"BossFx/{look}"),
                    Color = color,
                    Width = width,
                }
            );
            node.Add(
                new EyeBeam
                {
                    user = user,
                    line = line,
                    seconds = seconds,
                    damageFactor = damageFactor,
                }
            );
        }
    }

    private static SpecialUser Fit(AIComponent unit, AISpecial special, float range, float cooldown, float duration) =>
        unit.Node.Add(
            new SpecialUser
            {
                special = special,
                range = range,
                cooldown = cooldown,
                duration = duration,
            }
        );

    [Template(SlimePath)]
    private static Node Slime() => EnemyShots.Build(SlimeShot, "Glob").With(new StageScaledShot { damage = 10 });
}
