namespace kwb;

/// <summary>
/// What a passive skill can still do for this hero and this town. One that can do nothing is neither drawn nor raised, and a
/// building that grants one is for sale only while the nights left bring in its price.
/// </summary>
public static class PassiveUse
{
    /// <summary>Whether the next level is worth so much wood. What is not about wood always is.</summary>
    /// <param name="held">The skills that it is to serve; by default those that the hero has now.</param>
    public static bool IsOfUse(PassiveEffects passive, int price = 0, List<SkillData>? held = null) =>
        IsServed(passive, held ?? SkillGenerator.Instance.skillSelecteds)
        && (WoodToCome(passive) is not { } wood || wood > price);

    /// <summary>Some passives act only on certain attacks.</summary>
    private static bool IsServed(PassiveEffects passive, List<SkillData> held) =>
        passive.attacks is not { } attacks || held.Exists(skill => attacks.Contains(skill.id));

    /// <summary>What the next level brings in the nights that still pay; null for a passive that is not about wood.</summary>
    private static int? WoodToCome(PassiveEffects passive)
    {
        // Gear draws its skills before the map is placed.
        if (LevelManager.Current is not { totalWave: > 0 } level)
            return null;
        var listed = passive.listLevelUp.AtLevel(passive.currentLevel);
        return passive.id switch
        {
            BuildingSkillId.House => level.PaysToCome * LevelHelper.GetAddedWood(BuildingHouse.WoodOf(listed)),
            BuildingSkillId.ResearchWood => LevelHelper.GetAddedWood(level, share: listed / 100f),
            _ => null,
        };
    }
}
