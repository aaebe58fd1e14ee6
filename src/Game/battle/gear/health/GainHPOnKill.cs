namespace kwb.Equipment;

/// <summary>The heal on kills as the sash's tiers carry it.</summary>
public class GainHPOnKill : GainPlayerHPOnKill
{
    protected override void Init()
    {
        Supersedes<GainHPOnKill>(GearId.HunterSash);
        base.Init();
    }
}
