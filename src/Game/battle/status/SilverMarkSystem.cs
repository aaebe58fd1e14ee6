namespace kwb;

/// <summary>Stacks silver marks on enemies. The next hit on a fully marked one is critical, and spends the mark.</summary>
public class SilverMarkSystem : Component
{
    /// <summary>The stack after a blast. The next mark only clears it.</summary>
    private const int Spent = -1;

    private readonly StatusRoster<SilverMarktarget> _currentTargets = new(static mark => mark.target.is_mark = false);

    public static SilverMarkSystem SharedInstance => Scene.Sole<SilverMarkSystem>()!;

    private static IG_Battle_Bonus.SilverMarkBonus Bonus => Town.Bonus.silverMarkBonus;

    public void ApplyImpact(AIComponent target)
    {
        if (target.is_mark)
            return;
        var marks = Bonus.active_mark_x3 && Chance.Roll(Bonus.percent_mark_x3) ? 3 : 1;
        switch (_currentTargets.Find(target.Node))
        {
            case { stack: Spent } spent:
                _currentTargets.End(spent);
                break;
            case { } mark:
                mark.stack = Math.Min(mark.stack + marks, Bonus.global_stack);
                target.is_mark = mark.stack == Bonus.global_stack;
                Report(target, mark.stack);
                break;
            case null when _currentTargets.Add(target.enemyHealth, new() { stack = marks }):
                Report(target, marks);
                break;
        }
    }

    /// <summary>Spends a full mark, unless it resonates.</summary>
    public void SilverBlast(AIComponent target)
    {
        target.is_mark = false;
        target.enemyHealth._damagePopupSpawner?.IsCriticalDamage(true);
        if (_currentTargets.Find(target.Node) is not { } mark)
            return;
        ObjectPooler.SharedInstance.Spawn(StatusEffects.SilverExecution, target.Position, new Vector2(target.size));
        target.is_mark = Bonus.active_resonant_mark && Chance.Roll(Bonus.percent_resonant_mark);
        if (target.is_mark)
            return;
        mark.stack = Spent;
        Report(target, 0);
    }

    /// <summary>Rolls for marking the enemies around one that the hero has killed.</summary>
    public void SilverExecution(AIComponent dying)
    {
        if (!Chance.Roll(Bonus.percent_on_player_kill))
            return;
        var area = Bonus.silver_execution_area;
        ObjectPooler.SharedInstance.Spawn(StatusEffects.SilverExecution, dying.Position, new Vector2(area));
        AIController.SharedInstance.ActionOnEnemiesInArea(dying.Position, area, ApplyImpact);
    }

    protected override void OnFirstFrame() => ObjectPooler.SharedInstance.Prepare(StatusEffects.SilverExecution, 2);

    private static void Report(AIComponent target, int stack) =>
        target.OnReceiveBuffDebuff(BuffDebuffStatus.BuffDebuff.SILVER_MARK, stack);

    private sealed class SilverMarktarget : StatusRecord
    {
        public int stack;
    }

    // Nothing in the game calls what follows.

    public bool IsSilverMark(AIComponent target) => _currentTargets.Has(target.Node);
}
