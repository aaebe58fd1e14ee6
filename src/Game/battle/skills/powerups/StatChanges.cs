namespace kwb;

/// <summary>How power-ups and buffs write a stat of the hero and make the change visible.</summary>
public static class StatChanges
{
    /// <param name="sign">1 to give the bonus, -1 to take it back. A negative fraction is no bonus and does nothing.</param>
    public static void AddBonus(this PlayerController hero, StatChange change, int sign = 1)
    {
        var stat = hero.stats[change.type];
        if (change.isFlatMod)
            stat.AddFlatBonus(sign * change.flatValue);
        else if (change.value > 0)
            stat.AddMultiplierBonus(sign * change.value);

        var scale = stat.ModifyMultiplier(1);
        switch (change.type)
        {
            case StatType.MaxHP:
                hero.playerHealth.maxHP = hero.GetMaxHP();
                break;
            case StatType.CharacterSize:
                hero.playerSprite.Node.LocalScale = new Vector2(hero.Facing * scale, scale);
                break;
            case StatType.PickupRange:
                hero.pickupRange.LocalScale = new Vector2(scale * GameController.instance.multipleLootRange);
                break;
            case StatType.VisionRange:
                hero.Vision.LocalScale = new Vector2(scale);
                break;
        }
    }
}
