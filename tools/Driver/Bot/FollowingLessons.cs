namespace Duskmere.Testing;

/// <summary>By day, picks up the wood and the gold chest that lie about, and goes where the tutorial's arrow points.</summary>
public sealed class FollowingLessons : IHabit
{
    /// <summary>A player overlooks wood that is off the screen.</summary>
    const float SightRange = 25;

    public bool TryAct(Bot bot)
    {
        if (!Bot.IsInBattle || bot.Game.Level.nightMode || Clock.Scale == 0)
            return false;
        var hero = bot.Game.Hero;
        var log = Scene
            .FindAll<WoodPickup>()
            .Where(log => !log.picking && Legs.IsOpen(log.Position))
            .MinBy(log => log.Position.DistanceTo(hero.Position));
        if (!bot.IsIdle && log?.Position.DistanceTo(hero.Position) < SightRange && bot.Legs.WalkTo(log.Position))
            return true;
        if (hero.PosMove == Vector2.Zero)
            return !bot.IsIdle && Scene.Find<GoldChest>() is { } chest && bot.Legs.WalkTo(chest.Position);
        if (hero.allowMove)
            bot.Notice("Lesson");
        if (!DayWork.TryBuy(bot, plot => plot.upgradeZone.Position.DistanceTo(hero.PosMove) < 1))
            bot.Legs.WalkTo(hero.PosMove);
        return true;
    }
}
