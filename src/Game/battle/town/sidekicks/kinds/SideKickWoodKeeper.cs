namespace kwb;

/// <summary>Swings an axe, which a passive swaps once for a better one.</summary>
public sealed class SideKickWoodKeeper : SideKickController
{
    /// <summary>The chips that fly; it is turned so that its up points at the enemy.</summary>
    public Node SlashMilleniumHit = null!;
    public Particles slash = null!;

    private bool generateWeapon,
        generateWeaponSuper;

    public override void Initilizer()
    {
        var isSuper = numberAffective > 0;
        if (generateWeaponSuper || (generateWeapon && !isSuper))
            return;
        (generateWeapon, generateWeaponSuper) = (true, isSuper);
        GenerateSkillSideKick(GunId.Woodkeeper + (int)numberAffective);
    }

    protected override void OnFirstFrame() => Initilizer();

    protected override void OnFrame()
    {
        base.OnFrame();
        Wield();
    }

    protected override void OnStrike(AIComponent enemy)
    {
        SlashMilleniumHit.Rotation = (enemy.Position - Position).Angle - 90;
        slash.Play();
    }
}
