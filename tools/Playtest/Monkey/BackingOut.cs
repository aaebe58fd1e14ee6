namespace Duskmere.Playtest;

/// <summary>Takes the way back that a screen shows, for the corners into which the bot is led and never goes by itself.</summary>
internal sealed class BackingOut(Func<bool> isLost) : IHabit
{
    /// <summary>Seconds that the bot has to itself between two tries. The whole list of trials takes him some 15.</summary>
    private const float Gap = 20;

    private float triedAt;

    public bool TryAct(Bot bot)
    {
        if (!isLost() || Clock.RealTime - triedAt < Gap || ScreenDefaults.IsTownOpen)
            return false;
        // Closing a video early gives up its reward.
        if (Scene.Find<StandInVideoCard>() is not null)
            return false;
        triedAt = Clock.RealTime;
        var back = new ScreenDefaults().BackAmong(Scene.FindAll<Selectable>().FindAll(Bot.CanTap));
        return bot.TryTap(back, "WayBack");
    }
}
