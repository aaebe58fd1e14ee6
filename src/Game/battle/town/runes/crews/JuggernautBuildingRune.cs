namespace kwb.RuneSystem;

/// <summary>The juggernaut's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class JuggernautBuildingRune : BuildingRune
{
    public JuggernautBonus bonus = new();

    protected override void Init() => Bonus.Juggernaut_Crew_Bonus = bonus;
}
