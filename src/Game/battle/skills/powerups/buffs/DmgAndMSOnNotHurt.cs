namespace kwb;

/// <summary>Damage and speed bonuses that grow for as long as the hero is not hurt.</summary>
public sealed class DmgAndMSOnNotHurt : GrowingBoost
{
    public float movespeedBoostPerTick;

    /// <summary>Shows from half the ticks on.</summary>
    public SpriteTrail? spriteTrail;

    protected override void OnFirstFrame()
    {
        spriteTrail ??= Hero.playerSprite.Node.GetInChildren<SpriteTrail>();
        Hero.playerHealth.onHurt.Add(Reset, this);
    }

    protected override void Add(int ticks)
    {
        base.Add(ticks);
        Boost(StatType.MoveSpeed, ticks * movespeedBoostPerTick);
        spriteTrail?.SetEnabled(ticks > 0 && Ticks >= maxTicks / 2, this);
    }
}
