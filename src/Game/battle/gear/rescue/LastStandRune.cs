namespace kwb.RuneSystem;

/// <summary>Once in a battle, makes the hero invincible for a while at the last hit point.</summary>
public class LastStandRune : RescueRune
{
    public float invulnDurationPerLevel;

    protected override IEnumerator<Wait> Rescue()
    {
        var playerFlasher = player.Node.Require<PlayerFlasher>();
        playerFlasher.Flash();
        knockbackObj.Show();
        yield return Wait.Seconds(invulnDurationPerLevel * level);
        playerFlasher.StopFlash();
    }
}
