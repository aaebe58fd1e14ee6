/*
 * Counts the hero's kills and, at the set number, runs a coroutine that turns infinite ammo on for
 * a time that grows with the rune's level.
 */
namespace kwb.RuneSystem;

/// <summary>Every so many kills, the hero's gun uses no ammunition for a while.</summary>
public class EtherealRune : Rune
{
    public float durationPerLevel;
    public int killsToActivate;

    private int _counter;
    private bool _isActive;

    protected override void Init() => WhenHeroKills(OnKill);

    private void OnKill(AIComponent _)
    {
        // Kills during the effect are not counted, because the first test short-circuits the
        // increment.
        if (_isActive || ++_counter < killsToActivate)
            return;
        _counter = 0;
        Begin(EtherealStateCR());
    }

    private IEnumerator<Wait> EtherealStateCR()
    {
        _isActive = true;
        player.ammo.infiniteAmmo.Flip();
        yield return Wait.Seconds(durationPerLevel * level);
        _isActive = false;
        player.ammo.infiniteAmmo.UnFlip();
    }
}
