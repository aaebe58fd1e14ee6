/*
 * Checks that the battle's screen flash leaves its panel hidden, even when flashes overlap or zero
 * are asked for.
 */
namespace Duskmere.Game.Tests;

public class ScreenFlashTests : DrivenGame
{
    [Fact]
    public void AFlashAlwaysEndsUnseenAndWorksAgainAfterBeingHidden()
    {
        StartBattle();
        var flash = Battle.screenFlash;
        foreach (var times in new[] { 3, 0 })
        {
            flash.Flash(2);
            flash.Flash(times);
            RunFor(0.7f);
            Assert.False(flash.flashPanel.active);
        }

        flash.FlashEffect(16);
        flash.Hide();
        flash.Show();
        flash.FlashAttack(6);
        // The six flashes still run after 1.2 seconds and are over by 1.6, so the earlier 16 left
        // nothing behind.
        RunFor(1.2f);
        Assert.True(flash.flashPanel.active);
        RunFor(0.4f);
        Assert.False(flash.flashPanel.active);
    }
}
