namespace Duskmere.Testing;

/// <summary>On the morning after a defeat, and only then, fetches the wood pile that is offered for a video.</summary>
public sealed class TakingHelp : IHabit
{
    public bool TryAct(Bot bot)
    {
        if (
            !Bot.IsInBattle
            || Clock.Scale == 0
            || bot.IsIdle
            || bot.Score.Chapters.LastOrDefault()?.Nights is not [.., { IsLost: true }]
            || Scene.Find<RVSilver>() is not { } pile
        )
            return false;
        if (!bot.TryTap(Scene.Find<IGRVRewardPanel>()?.adsRewardWoodBtn, "WoodPile"))
            bot.Legs.WalkTo(pile.Position);
        return true;
    }
}
