namespace kwb;

/// <summary>The research center's passive skills are stronger.</summary>
public class ResearchCenterBonus : Rune
{
    public float percent = 0.15f;

    protected override void Init() => Add(StatLayer.Equipment, StatType.Research_Bonus, percent);
}
