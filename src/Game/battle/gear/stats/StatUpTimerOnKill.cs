namespace kwb.Equipment;

/// <summary>Raises stats for three seconds after each kill, and for <see cref="LingeringRune.duration"/> at the start.</summary>
public class StatUpTimerOnKill : LingeringRune
{
    private const float SecondsAfterKill = 3;

    public StatChange[] statChanges = [];

    public StatUpTimerOnKill() => duration = SecondsAfterKill;

    protected override void Init()
    {
        WhenHeroKills(_ => Prolong(SecondsAfterKill));
        if (duration > 0)
            Prolong(duration);
    }

    protected override void Apply(int sign) => Add(StatLayer.Equipment, statChanges, sign);
}
