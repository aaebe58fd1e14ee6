namespace kwb;

/// <summary>Every heal of the hero heals more.</summary>
public class RegenHPBonus : Rune
{
    public float percent = 0.25f;

    protected override void Init() => Add(StatLayer.Equipment, StatType.RegenHP_Bonus, percent);
}
