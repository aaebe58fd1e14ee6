namespace kwb.RuneSystem;

/// <summary>Turns every so many burns and freezes, whoever inflicts them, into a short boon and then rests.</summary>
public abstract class ElementalRune : Rune
{
    public float secondsPerLevel;

    /// <summary>Seconds after the boon in which inflictions still do not count.</summary>
    public float cooldown;
    public int inflictsToActivate;

    private int inflictCounter;
    private bool disableInflictGain,
        isBlessed;

    protected abstract void ActivateBonus();

    protected abstract void DeactivateBonus();

    protected override void Init()
    {
        Listen(BurnSystem.InflictBurnEvent, OnInflict);
        Listen(FreezeSystem.InflictFreezeEvent, OnInflict);
    }

    protected override void OnDetach() => EndBonus();

    private void OnInflict()
    {
        if (disableInflictGain || ++inflictCounter < inflictsToActivate)
            return;
        (inflictCounter, disableInflictGain) = (0, true);
        isBlessed = true;
        ActivateBonus();
        After(secondsPerLevel * level, EndBonus);
        After(secondsPerLevel * level + cooldown, () => disableInflictGain = false);
    }

    private void EndBonus()
    {
        if (isBlessed)
            DeactivateBonus();
        isBlessed = false;
    }
}
