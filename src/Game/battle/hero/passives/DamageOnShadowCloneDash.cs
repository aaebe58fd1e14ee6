namespace kwb.CharacterPassives;

/// <summary>The dash cuts through enemies, and the hero is invincible until a moment after it.</summary>
public sealed class DamageOnShadowCloneDash : HeroEffect
{
    private const float GraceSeconds = 0.5f;

    public Harmful harm = null!;
    public Node knockbackObj = null!;

    /// <summary>A factor of the gun's damage.</summary>
    public float damageMultiplier;

    protected override void OnFirstFrame()
    {
        var dash = Hero.Node.GetInChildren<ShadowClonePassive>();
        dash?.onUse.Add(OnUse, this);
        dash?.onEnd.Add(OnEnd, this);
    }

    private void OnUse()
    {
        Hero.playerHealth.isInvincible.Flip();
        (harm.ai_owner, harm.damageAmount) = (Hero, MathF.Floor(damageMultiplier * GunUtility.GetDamage(Hero.gun)));
        harm.Node.Show();
    }

    private void OnEnd()
    {
        knockbackObj.Show();
        Alarm.After(GraceSeconds, Hero.playerHealth.isInvincible.UnFlip, owner: this);
    }
}
