namespace Duskmere.Playtest;

/// <summary>Takes the way back that a screen shows, for the corners into which the bot is led and never goes by itself.</summary>
internal sealed class BackingOut(Func<bool> isLost) : IHabit
{
    private const float Gap = 2;

    private float triedAt;

    public bool TryAct(Bot bot)
    {
        if (!isLost() || Clock.RealTime - triedAt < Gap || ScreenDefaults.IsTownOpen)
            return false;
        triedAt = Clock.RealTime;
        var back = new ScreenDefaults().BackAmong(Scene.FindAll<Selectable>().FindAll(Bot.CanTap));
        return bot.TryTap(back, "WayBack");
    }
}
