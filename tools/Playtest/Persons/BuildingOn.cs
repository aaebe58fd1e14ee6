namespace Duskmere.Playtest;

/// <summary>Buys level after level of the building at which the hero stands, as long as he has the wood.</summary>
internal sealed class BuildingOn : IHabit
{
    /// <summary>Seconds for which he waits for the next level's card.</summary>
    private const float Wait = 1;

    private BuildingBase? built;
    private int level;
    private float builtAt;

    public bool TryAct(Bot bot)
    {
        if (!Bot.IsInBattle || !bot.Game.IsDay)
            return false;
        if (bot.Game.Battle.powerupMenu is { Node.IsActive: true, buildingBase: { } open } && open != built)
            (built, level, builtAt) = (open, open.current_buildding_level, float.NegativeInfinity);
        if (built is null || !built.IsAlive())
            return false;
        if (built.current_buildding_level > level)
            (level, builtAt) = (built.current_buildding_level, Clock.RealTime);
        if (Clock.RealTime > builtAt + Wait || !built.CheckUpgrade())
            return false;
        if (built.GetCurrentPrice() > bot.Game.Battle.playerWood.totalWood)
            return false;
        DayWork.TryBuy(bot, plot => plot == built);
        return true;
    }
}
