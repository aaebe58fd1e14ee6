namespace Duskmere.Playtest;

/// <summary>
/// Ends each battle as soon as its night falls, most of them won. From a town the next one is fought there, in the chapter
/// before, or in a mode.
/// </summary>
internal sealed class QuickEnds(Bot bot, Random random)
{
    private LevelManager? battle;
    private bool isLost;

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Hurry()
    {
        if (!Bot.IsInBattle || Clock.Scale == 0)
            return;
        if (battle != LevelManager.Current)
        {
            (battle, isLost) = (LevelManager.Current, random.Next(4) == 0);
            if (GameDataManager.IsCampaign)
                Choose();
        }
        if (!battle.nightMode || battle.IsNightDecided)
            return;
        if (GameDataManager.IsMeteorFall)
            bot.Game.Hero.playerHealth.AutoKill();
        else if (isLost)
            battle.mainBuilding.health.AutoKill();
        else if (!battle.HaveAllCome)
            battle.EndCurrentWave();
        // Another try is won.
        isLost = false;
    }

    private void Choose()
    {
        var place = random.Next(3);
        if (place == 1)
            bot.GoingBack.Ask();
        else if (place == 2 && Temper.OpenModes is [_, ..] modes)
            bot.Modes.Ask(modes[random.Next(modes.Count)]);
    }
}
