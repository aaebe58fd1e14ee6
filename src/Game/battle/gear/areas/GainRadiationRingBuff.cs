namespace kwb.Equipment;

/// <summary>The hero's radiation rings hurt more.</summary>
public class GainRadiationRingBuff : Rune
{
    public float buffDamageRatio = 2;

    protected override void Init() => Join(player.radiationBuffs, buffDamageRatio);
}
