namespace Duskmere.Playtest;

/// <summary>Presses prices that are out of reach, for the screens that say what is missing, and spends energy until it is.</summary>
internal sealed class Overspending : IHabit
{
    /// <summary>In one life, lest he never gets back to the battle.</summary>
    private const int MostTaps = 12;

    private int taps;

    public bool TryAct(Bot bot)
    {
        if (taps >= MostTaps || Changes.AreUnderWay || Next() is not var (price, screen))
            return false;
        if (
            !Bot.CanTap(price)
            && Pointer.HitAt(Vector2.Zero)?.GetInParents<Panel>() != price.Node.GetInParents<Panel>()
        )
            return false;
        taps++;
        LobbyErrands.Reach(bot, price, screen);
        bot.Game.RunFor(1);
        return true;
    }

    private static (Component Price, string Screen)? Next()
    {
        if (Scene.Find<PopupQuickPatrol>() is { active: true, EnergyBtn: { Node.IsActive: true } energy })
            return (energy, nameof(PopupQuickPatrol));
        if (Scene.Find<PatrolPanel>() is { active: true, quickEarningsBtn: { Interactable: true } quick } && HasPatrols)
            return (quick, nameof(PatrolPanel));
        var (talents, profile) = (Scene.Find<TalentPanel>(), GameDataManager.LoginData);
        if (
            talents is not { active: true, popupGold.active: false }
            || TalentHelper.Ladder.ElementAtOrDefault(TalentHelper.Level) is not { } talent
            || talent.cost <= profile.gold
        )
            return null;
        var offer = talents.popupTalentLevelup;
        return offer.Node.IsActive && offer.upLevelBtn is { } buy
            ? (buy, nameof(TalentPanel))
            : (talents._bonusLevelTalents[TalentHelper.Level].statBtn, nameof(TalentPanel));
    }

    private static bool HasPatrols => TitleScreenController.Instance.quickPatrolConfig is { numberQuickPatrol: > 0 };
}
