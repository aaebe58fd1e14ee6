namespace Duskmere.Testing;

/// <summary>When asked, travels back a chapter by day, to win it again.</summary>
public sealed class GoingBack : IHabit
{
    private const string Sight = "GoingBack";

    private bool isWanted;

    public void Ask() => isWanted = true;

    public bool TryAct(Bot bot)
    {
        if (!isWanted || !Bot.IsInBattle || !GameDataManager.IsCampaign || bot.Game.Level.nightMode)
            return false;
        var lobby = bot.Game.Lobby;
        if (!bot.TryTap(lobby.mainGameUI.stageBtn, Sight))
            return false;
        isWanted = false;
        // If one of them cannot be tapped, such as the last for want of energy, he closes what is open and stays.
        foreach (
            var step in (Component[])[lobby.StageUI.previousBtn, lobby.StageUI.choiceBtn, lobby.travelPrompt.travelBtn]
        )
        {
            bot.Game.RunFor(bot.ReadingTime);
            if (!bot.TryTap(step, Sight))
                break;
        }
        return true;
    }
}
