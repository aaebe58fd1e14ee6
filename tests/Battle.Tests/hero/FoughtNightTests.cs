/*
 * Plays the first wave of a real stage with the hero moving to and fro, and watches that the gun
 * never falls silent too long while a target is in range. The wait's condition runs again and
 * again during the night, so it also feeds the keys and keeps the time.
 */
namespace Duskmere.Game.Tests;

public class FoughtNightTests : DrivenGame
{
    /// <summary>The stage's own first wave, with nothing built and nothing but the keys.</summary>
    [Fact]
    public void TheHeroFiresThroughAWholeWaveAndWinsIt()
    {
        StartBattle();
        StartNight();
        Hero.Position = Level.mainBuilding.Position + new Vector2(2, 9);
        var (gun, shots, silence, longestSilence) = (Hero.gun, 0, 0f, 0f);
        gun.OnShoot.Add(() => (shots, silence) = (shots + 1, 0));
        PlayUntil(() =>
        {
            var hasTarget = AIController.SharedInstance.GetClosestAI(Hero.Position, Hero.GetAttackrange()) is not null;
            // Silence grows while a living hero has a target in range; a shot, a death or an empty
            // field sets it back to zero.
            silence = hasTarget && !Hero.playerHealth.isDead ? silence + Clock.Delta : 0;
            longestSilence = MathF.Max(longestSilence, silence);
            Key[] dance = [Key.A, Key.None, Key.D, Key.None];
            // The key changes every 23 frames: left, stop, right, stop, then over again after 92.
            Input.Feed(Input.Latest with { Keys = dance[Clock.Frame / 23 % dance.Length] });
            return !Level.nightMode;
        });
        Assert.InRange(longestSilence, 0, gun.shotCooldown + GunUtility.GetReloadDuration(gun) + 0.15f);
        Assert.True(shots > 10);
        Assert.Equal(2, Level.currentWave);
    }
}
