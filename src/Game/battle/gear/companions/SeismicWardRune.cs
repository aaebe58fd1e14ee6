/*
 * Copies the ward prefab onto the hero twice, on opposite sides, and hands each copy its owner and
 * its cooldown.
 */
namespace kwb.RuneSystem;

/// <summary>Gives the hero two wards that attack by themselves.</summary>
public class SeismicWardRune : Rune
{
    /// <summary>Carries an <see cref="AttackingSummon"/>.</summary>
    public Node seismicWardPrefab = null!;

    /// <summary>Seconds.</summary>
    public float baseCooldown;
    public float cdrPerLevel;

    protected override void Init()
    {
        AttachSeismicWard(Vector2.UnitY);
        AttachSeismicWard(-Vector2.UnitY);
    }

    private void AttachSeismicWard(Vector2 localPosition)
    {
        var ward = seismicWardPrefab.Copy(player.Node);
        ward.LocalPosition = localPosition;
        ward.Show();
        Own(ward);
        // Level shortens the wait linearly: with a base of 5 seconds and 0.5 per level, a level 2
        // rune gives 4.
        var summon = ward.Require<AttackingSummon>();
        (summon.ai_owner, summon.attackCooldown) = (player, baseCooldown - cdrPerLevel * level);
    }
}
