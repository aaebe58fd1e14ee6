namespace Duskmere.Testing;

/// <summary>By day, picks up the wood and the chests that lie about, and goes where the tutorial's arrow points.</summary>
public sealed class FollowingLessons : IHabit
{
    /// <summary>A player overlooks wood that is off the screen.</summary>
    private const float SightRange = 25;

    /// <summary>Seconds of walking after which he leaves lying what he cannot get at.</summary>
    private const float LongestSearch = 40;

    private float searched;

    /// <summary>Kept in mind out of sight too, or at the edge of his sight he would turn round at every step.</summary>
    private WoodPickup? seen;

    public bool TryAct(Bot bot)
    {
        if (LevelManager.Current is not { nightMode: false })
            searched = 0;
        if (!Bot.IsInBattle || bot.Game.Level.nightMode || Clock.Scale == 0)
            return false;
        if (GameDataManager.IsCampaign && !Bot.SeesTheTown)
            return false;
        var hero = bot.Game.Hero;
        if (bot.IsOffDuty && GameDataManager.IsCampaign && hero.PosMove == Vector2.Zero)
            return false;
        var log = Scene
            .FindAll<WoodPickup>()
            .Where(log => !log.picking && Legs.IsOpen(log.Position))
            .MinBy(log => log.Position.DistanceTo(hero.Position));
        seen = log == seen || log?.Position.DistanceTo(hero.Position) < SightRange ? log : null;
        if (seen is not null && Fetch(seen))
            return true;
        if (hero.PosMove == Vector2.Zero)
            return (Scene.Find<SkillChest>() ?? (Component?)Scene.Find<GoldChest>()) is { } chest && Fetch(chest);
        if (hero.allowMove)
            bot.Notice("Lesson");
        if (!DayWork.TryBuy(bot, plot => plot.upgradeZone.Position.DistanceTo(hero.PosMove) < 1))
            bot.Legs.WalkTo(hero.PosMove);
        return true;

        bool Fetch(Component find) =>
            !bot.IsIdle && (searched += Bot.ReactionTime) < LongestSearch && bot.Legs.WalkTo(find.Position);
    }
}
