namespace kwb.RuneSystem;

/// <summary>Enemies within the hero's sight take more damage.</summary>
public class AttachDamageBoostToVisionRune : Rune
{
    /// <summary>Carries a <see cref="DamageBoostInRange"/>.</summary>
    public Node damageBoostPrefab = null!;
    public float damageBoostPerLevel;

    protected override void Init()
    {
        var boost = damageBoostPrefab.Copy(player.Vision);
        (boost.LocalPosition, boost.LocalScale) = (Vector2.Zero, Vector2.One);
        boost.Show();
        Own(boost);
        boost.Require<DamageBoostInRange>().damageBoost = damageBoostPerLevel * level;
    }
}
