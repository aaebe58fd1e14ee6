namespace Duskmere.Playtest;

internal static class TalentMoments
{
    /// <summary>One in the middle of a line, where the window is wide, and one where the ladder turns up.</summary>
    [Moment("Progression/TalentsBought")]
    private static Action Talents(DrivenGame game)
    {
        game.StartAtTab(
            BottomTabGroup.Talents,
            player => (player.TalentLevel, player.Wallet[Duskmere.Server.Currency.Gold]) = (7, 9000)
        );
        var ladder = game.Lobby.talentPanel;
        return () =>
        {
            for (var talent = 7; talent < 10; talent++)
            {
                game.Press(ladder._bonusLevelTalents[talent].statBtn);
                game.RunFor(0.5f);
                game.Press(ladder.popupTalentLevelup.upLevelBtn!);
                game.RunFor(1);
            }
        };
    }
}
