namespace kwb.Equipment;

/// <summary>The hero's radiation rings reach farther.</summary>
public class GainRadiationRingBuffRange : Rune
{
    public float buffRangeRatio = 2;

    protected override void Init() => Set(() => ref player.radiationBuffRange, buffRangeRatio);
}
