namespace kwb.Equipment;

/// <summary>One free revival a night, with a bonus that stays for the battle.</summary>
public class RevivePlayerOnDeath : Rune
{
    /// <summary>Until the first nightfall; every night has one.</summary>
    public int numberRevive = 1;

    /// <summary>A share of the maximum.</summary>
    public float percentHPOnRevive;
    public StatChange[] statChanges = [];

    protected override void Init()
    {
        Set(() => ref playerHealth.numberRevive, numberRevive);
        Listen(playerHealth.onRevive, OnRevive);
        WhenNightFalls(() => playerHealth.numberRevive = numberRevive = 1);
    }

    protected override void ApplyGrowth(int steps) => Add(StatLayer.Equipment, statChanges, steps);

    private void OnRevive(bool is_night_mod)
    {
        if (!is_night_mod || numberRevive <= 0)
            return;
        numberRevive--;
        playerHealth.HP = percentHPOnRevive * playerHealth.maxHP;
        playerHealth.Announce();
        Grow();
    }

    // Nothing in the game calls what follows.

    /// <summary>Takes back one revival's bonus and gives no more.</summary>
    public void RemoveStat()
    {
        Grow(-1);
        playerHealth.onRevive.Remove(OnRevive);
    }
}
