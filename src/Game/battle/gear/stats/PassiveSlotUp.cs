namespace kwb.Equipment;

/// <summary>The passive skill in one slot works more strongly.</summary>
public class PassiveSlotUp : Rune
{
    /// <summary>0 to 5, in the order the skills were taken.</summary>
    public int slot;
    public float UpEffect = 0.3f;

    protected override void Init() => Set(() => ref player.passiveUpRate[slot], 1 + UpEffect);
}
