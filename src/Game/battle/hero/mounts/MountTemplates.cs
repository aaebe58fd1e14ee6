/*
 * Builds the nodes that MountController copies by name: a skill under its skill id, and a rune
 * under its folder, mount and step. Each family pairs names with builder functions, and the
 * builders wire effects, clips and pooled objects into the components. Names used here must match
 * those that the skills and MountRune look up.
 */
namespace kwb;

/// <summary>The mounts' skills with their effects, and a rune for each row of mount_runes.json.</summary>
public static class MountTemplates
{
    /// <summary>
    /// Serves as both the missile's target tag and the name of the marker's template, so the two
    /// cannot drift apart.
    /// </summary>
    private const string MissileMarker = "JetpackTarget";

    /// <summary>
    /// Both the lifetime and the fade, so an after-image goes just as it turns invisible.
    /// </summary>
    private const float AfterImageSeconds = 0.6f;

    private static readonly Color Ember = Color.Hex(0xff9f2e);

    private enum Target
    {
        Skill,
        Hero,
        AllMounts,
    }

    private sealed record RuneRow(int mount, int step, Target target, string description, StatChange[] changes);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Skills() =>
        [($"{MountId.HorseSkill}", Horse), ($"{MountId.BearSkill}", Bear), ($"{MountId.JetpackSkill}", Jetpack)];

    /// <summary>
    /// The row for step 1 of the bear becomes "Mounts/3210002_1". Its node is built only when the
    /// function is called.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Runes() =>
        GameDataManager
            .ReadPackaged<List<RuneRow>>("mount_runes")
            .Select(row => ($"{MountRune.Folder}{row.mount}_{row.step}", (Func<Node>)(() => Rune(row))));

    private static Node Rune(RuneRow row)
    {
        MountRune rune = row.target switch
        {
            Target.Skill => new MountStatsRune(),
            Target.Hero => new MountChangePlayerStatsRune(),
            _ => new MountGlobalStatsRune(),
        };
        (rune.description, rune.statChanges) = (row.description, row.changes);
        // Named without the folder, because MountRune and MountController compare this bare name
        // with applied_global_stats to keep a mount-wide rune from counting twice.
        return new Node($"{row.mount}_{row.step}").With(rune);
    }

    private static Node Horse() =>
        new Node("Sprint").With(
            new HorseActiveSkill
            {
                soundActive = SoundName.Horse_Skill_Activate,
                soundLoopSkill = SoundName.Horse_Skill_Loop,
                ghost = new Node("AfterImage")
                    .With(new TimeToLive { lifetime = AfterImageSeconds })
                    .With(
                        new Animator
                        {
                            Clips = new(
                                new Clip(ANIM_FIELD.Play, AfterImageSeconds).Key("Look", Channel.Alpha, 0.6f, 0)
                            ),
                        }
                    )
                    .With(
                        Fx.Picture("Steeds/Horse", DrawLayer.Decal, HorseActiveSkill.Tint)
                            .Set<SpriteRenderer>(static look => look.Additive = true)
                            .Named("Look")
                    ),
            }
        );

    private static Node Bear()
    {
        // One stroke per loop: the arc sweeps from 60 to -55 degrees in the first 0.275 seconds,
        // then the claws fade out before it starts over. The loop is as long as the gap between
        // swipes at a fire rate of 1.
        var swipe = new Clip(BearActiveSkill.ClawState, 0.5f) { Loop = true }
            .Key("Arc", Channel.Rotation, (0, 60), (0.55f, -55), (1, -60))
            .Key("Look", Channel.Alpha, (0, 0), (0.15f, 1), (0.55f, 1), (0.85f, 0));
        // Two nodes share the turning: the skill aims the outer one along the hero's heading, and
        // the clip swings the arc inside it.
        var claws = new Node("Claws")
            .At(0, 1)
            .With(new Node("Arc").With(Fx.Picture("Steeds/Claws", DrawLayer.Effects).Named("Look")))
            .Add(new Animator { Clips = new(swipe) });
        // Stays hidden until the skill shows it at the end of the finale.
        var slam = new Node("Slam")
            .With(new OneShot())
            .With(Fx.Ring(Ember, 7), Fx.Debris(Color.Hex(0x8a5a3b), 5, 16))
            .Hidden();
        // Claws and slam are children of the skill's node, so they travel with the mount.
        return new Node("Maul")
            .With(
                new BearActiveSkill
                {
                    soundActive = SoundName.Bear_Skill_Activate,
                    // Slower than this, it feels like being stuck.
                    debuff_speed = 0.5f,
                    effect_animator = claws,
                    slamEffect = slam,
                }
            )
            .With(claws.Node, slam);
    }

    private static Node Jetpack()
    {
        var missile = ShotBuilder
            .Build<JetpackProjectile>("JetpackMissile", "Steeds/Missile", hitRadius: 1.2f)
            .Lifted()
            .Trailing(Ember.WithAlpha(0.7f), 0.5f)
            .Pushing();
        missile.missileTargetTag = MissileMarker;
        return new Node("Salvo").With(new JetpackActiveSkill { projectile = missile });
    }

    [Template(ObjectPooler.TemplateFolder + MissileMarker)]
    private static Node Marker() => new Node(MissileMarker).With(Fx.Zone(Ember, 1, "Fx/DashedRing"));
}
