namespace Duskmere.Playtest;

/// <summary>By night, walks the hero into the toughest enemy, and pays for any revive that is offered.</summary>
internal sealed class Charging(Func<bool> isWanted) : IHabit
{
    public bool TryAct(Bot bot)
    {
        if (!isWanted() || !Bot.IsInBattle || !bot.Game.Level.nightMode || Clock.Scale == 0)
            return false;
        var battle = bot.Game.Battle;
        if (bot.TryTap(battle.revivePlayerButton, "Revive") || bot.TryTap(battle.reviveBuildingButton, "Revive"))
            return true;
        var enemies = AIController.aiComponents.Where(enemy => enemy.IsActive && !enemy.IsAway);
        if (battle.playerHealth.isDead || enemies.MaxBy(enemy => enemy.enemyHealth.HP) is not { } toughest)
            return false;
        bot.Legs.WalkTo(toughest.Position);
        return true;
    }
}
