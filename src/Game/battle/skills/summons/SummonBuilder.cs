namespace kwb;

/// <summary>Builds the stored summons of skills, which live under <see cref="PathOf"/>.</summary>
public static class SummonBuilder
{
    public static string PathOf(int skillId) => ResourcesFolderPath.FOLDER_SKILLS + SkillId.TemplateName(skillId);

    /// <summary>An attack summon that aims at the closest enemy in its range.</summary>
    /// <param name="skillId">Its skill.</param>
    /// <param name="projectile">The root of a template from <see cref="ShotBuilder"/>, if it fires one.</param>
    /// <param name="muzzle">From its owner's feet.</param>
    public static TSummon Attack<TSummon, TShooter>(int skillId, Node? projectile = null, Vector2 muzzle = default)
        where TSummon : SkillAttackingSummon, new()
        where TShooter : Shooter, new()
    {
        var node = new Node(SkillId.TemplateName(skillId));
        return node.Add(
            new TSummon
            {
                projectilePrefab = projectile,
                numberPoolerDefault = 12,
                isTargetClosestEnemy = true,
                use_circle_finder = true,
                shooter = node.AddChild("Muzzle", muzzle).Add<TShooter>(),
            }
        );
    }

    /// <summary>A passive summon with the given effect of <see cref="SkillPassiveSummon"/>.</summary>
    public static Node Passive(int skillId, int effectId) =>
        new Node(SkillId.TemplateName(skillId)).With(new SkillPassiveSummon { skillID = effectId });

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> MainBase() => [(PathOf(SkillId.MainBaseArrow), MainBaseBolts)];

    private static Node MainBaseBolts()
    {
        var bolt = ShotBuilder
            .Build("BaseBolt", "Shots/BaseBolt")
            .Arcing()
            .Trailing(Color.White.WithAlpha(0.4f), 0.25f);
        var summon = Attack<SkillAttackingSummon, Shooter>(SkillId.MainBaseArrow, bolt.Node, new Vector2(0, 4));
        summon.soundName = SoundName.Cross_Bow;
        return summon.Node;
    }
}
