/*
 * Pairs pool tags with factories for the shots that enemies fire. A factory does no work until it
 * is called; then ShotBuilder makes a hostile shot, lifted off the ground, and Build adds a spin
 * if asked and a ReflectBullet in every case. The table in All yields the pairs under the
 * TemplateFamily mark.
 */
namespace kwb;

/// <summary>The shots that enemy skills name in their <c>pool_str</c>.</summary>
public static class EnemyShots
{
    private const float HitRadius = 0.35f;
    private const float FlightHeight = 0.8f;

    /// <param name="tag">Its pool tag.</param>
    /// <param name="sprite">Under "EnemyShot/"; it flies to the right.</param>
    /// <param name="spins">It tumbles as it flies.</param>
    public static (string, Func<Node>) Shot(string tag, string sprite, bool spins = false) =>
        (EnemySkillsUtilities.SkillObjects + tag, () => Build(tag, sprite, spins));

    /// <summary>
    /// Gets the bare tag, while Shot puts the SkillObjects prefix before it for the pair's key.
    /// </summary>
    public static Node Build(string tag, string sprite, bool spins = false)
    {
        var shot = ShotBuilder.Build(tag, $"EnemyShot/{sprite}", HitRadius).Hostile().Lifted(FlightHeight);
        // The spin goes on the picture's node, not on the shot's own.
        if (spins)
            shot.objectImage!.Node.Add(
                new Animator { Clips = new ClipSet(Motions.Spin(ANIM_FIELD.Loop, seconds: 0.5f)) }
            );
        return shot.Node.With(new ReflectBullet());
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        [
            Shot("bullet_000", "Spore"),
            Shot("bullet_008", "Fang"),
            Shot("bullet_010", "Glare"),
            Shot("bullet_025", "Spore"),
            Shot("bullet_arrow", "Arrow"),
            Shot("bullet_axe", "Axe", spins: true),
            Shot("bullet_glob", "Glob"),
            Shot("bullet_ice", "Ice"),
            Shot("bullet_orb", "Orb"),
            Shot("bullet_spark", "Spark", spins: true),
            Shot("bullet_spear", "Spear"),
        ];
}
