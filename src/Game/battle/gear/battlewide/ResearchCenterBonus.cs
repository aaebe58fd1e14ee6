namespace kwb;

/// <summary>The research center's passive skills are stronger, and the hero himself wherever there is none.</summary>
public class ResearchCenterBonus : StatRune
{
    public float percent = 0.15f;

    protected override void Init()
    {
        base.Init();
        Add(StatLayer.Equipment, StatType.Research_Bonus, percent);
    }
}
