/*
 * Sets up deals that move energy: two refills that share EnergyRefill, and a journey to an earlier
 * chapter that costs 5.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private Deal EnergyForGems() => EnergyRefill("buy_energy_gem", popup => popup.gemBtn, 15);

    private Deal EnergyForAVideo() => EnergyRefill("buy_energy_ads", popup => popup.adsBtn, 5);

    private Deal Travel()
    {
        // A session in which no wave was fought would be handed out again for nothing.
        StartBattle(SecondStage, Row(1), Row(2));
        WinNight();
        RunFor(2);
        ChoosePreviousChapter();
        return new("play_main_stage", () => Lobby.travelPrompt.travelBtn, player => player.Wallet[Currency.Energy], -5);
    }

    /// <summary>
    /// The 500 gems are given for both refills, though the video does not use them. The panel is
    /// looked up when the control is asked for, after the press has opened it.
    /// </summary>
    private Deal EnergyRefill(string path, Func<EnergyPanel, Button> button, int energy)
    {
        StartAtTab(BottomTabGroup.Talents, player => player.Wallet[Currency.Gem] = 500);
        Press(Lobby.header.addEnergyBtn);
        return new(path, () => button(Scene.Find<EnergyPanel>()!), player => player.Wallet[Currency.Energy], energy);
    }
}
