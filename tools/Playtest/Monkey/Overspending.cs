/*
 * Takes a turn in the lobby by pressing a quick patrol, or failing that a talent that costs more
 * gold than is held. TryAct first notes which shortage popups are showing, then asks Next for a
 * price, and each shortage seen ends the presses of its kind for good.
 */
namespace Duskmere.Playtest;

/// <summary>Presses prices that are out of reach, for the screens that say what is missing, and spends energy until it is.</summary>
internal sealed class Overspending : IHabit
{
    /// <summary>In one life, lest he never gets back to the battle.</summary>
    private const int MostTaps = 30;

    private int taps;
    private bool hasLackedGold,
        hasLackedEnergy;

    public bool TryAct(Bot bot)
    {
        // Noted before any early return, so a popup counts even on a turn that is declined.
        hasLackedGold |= Scene.Find<TalentPanel>() is { popupGold.active: true };
        hasLackedEnergy |= Scene.Find<PatrolEnergyInsufficient>() is { active: true };
        if (taps >= MostTaps || Changes.AreUnderWay || Next() is not var (price, screen))
            return false;
        // A price that cannot be tapped is still pursued if the panel hit at Vector2.Zero is its
        // own.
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

    private (Component Price, string Screen)? Next() =>
        (hasLackedEnergy ? null : NextPatrol()) ?? (hasLackedGold ? null : NextTalent());

    private static (Component, string)? NextPatrol() =>
        TitleScreenController.Instance?.quickPatrolConfig is not { numberQuickPatrol: > 0 } ? null
        : Scene.Find<PopupQuickPatrol>() is { active: true } popup ? (popup.EnergyBtn, nameof(PopupQuickPatrol))
        : Scene.Find<PatrolPanel>() is { active: true } patrol ? (patrol.quickEarningsBtn, nameof(PatrolPanel))
        : null;

    private static (Component, string)? NextTalent()
    {
        // Past the ladder's end there is no talent. With 100 gold, a cost of 100 is passed over
        // and 101 is pressed.
        if (
            Scene.Find<TalentPanel>() is not { active: true } panel
            || TalentHelper.Ladder.ElementAtOrDefault(TalentHelper.Level) is not { } talent
            || talent.cost <= GameDataManager.LoginData.gold
        )
            return null;
        var offer = panel.popupTalentLevelup;
        Component price = offer.Node.IsActive
            ? offer.upLevelBtn!
            : panel._bonusLevelTalents[TalentHelper.Level].statBtn;
        return (price, nameof(TalentPanel));
    }
}
