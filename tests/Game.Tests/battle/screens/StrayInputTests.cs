namespace Duskmere.Game.Tests;

/// <summary>Keys and taps at moments that no screen expects them.</summary>
public class StrayInputTests : DrivenGame
{
    [Fact]
    public void ThePauseKeyOpensNoMenuUnderALobbyPopup()
    {
        StartEmptyTown();
        Tap("myBagBtn");
        RunFor(1);
        Hold(Key.Escape, 0);
        Assert.IsType<CombatState>(Battle.CurrentState);

        Tap("Close");
        Hold(Key.Escape, 0);
        Assert.IsType<PauseState>(Battle.CurrentState);
    }
}
