namespace kwb.Equipment;

/// <summary>Killing an elite or a boss buffs the hero until the next hurt.</summary>
public class StatUpOnKill : TrophyRune
{
    public StatChange[] statChanges = [];

    protected override void Init()
    {
        Supersedes<StatUpOnKill>(GearId.TrophyTorc);
        base.Init();
    }

    protected override void Activate() => Add(StatLayer.Buff, statChanges);

    protected override void Deactivate() => Add(StatLayer.Buff, statChanges, -1);
}
