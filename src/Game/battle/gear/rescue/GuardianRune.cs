namespace kwb.RuneSystem;

/// <summary>
/// Once in a battle, a blow that would fell the hero leaves him a last hit point, and summons take the next blows in his
/// place. They are back in the morning.
/// </summary>
public class GuardianRune : Rune
{
    public const string SummonDestroyedNotification = "GuardianRune.SummonDestroyedNotification";

    private const float GuardDelay = 0.1f;

    public Node summonDeathFXObj = null!;
    public Node knockbackObj = null!;

    /// <summary>How many blows the summons take in the whole battle.</summary>
    public int blowsPerLevel = 1;

    private readonly List<Summon> fallen = [];
    private bool active;
    private Alarm? guardStart;
    private bool holdsInvincibility;

    public int cap => blowsPerLevel * level;

    private bool HasStood => Gathered.steps > 0;

    /// <summary>The first blow of all costs no summon.</summary>
    private bool IsSpent => Gathered.steps > cap;

    /// <summary>Whatever fights for the hero or the town. An orbiting shot comes and goes by itself.</summary>
    private static List<Summon> Summons => Scene.FindAll<Summon>().FindAll(summon => summon is not OrbitalWeapon);

    protected override void Init()
    {
        Join(player.lastStands, Stand);
        Listen(playerHealth.onHealthChange, OnHealthChange);
        Listen(playerHealth.onDamagePrevented, OnPreventDamage);
        WhenDayBreaks(Reassemble);
    }

    private bool Stand()
    {
        if (guardStart is { IsPending: true })
            return true;
        if (IsSpent || Summons is not { Count: > 0 } summons)
            return false;
        // Whoever healed since the last one still has summons left to pay with.
        if (HasStood)
            Sacrifice(summons);
        else
            Gathered.steps++;
        return true;
    }

    private void OnHealthChange(float hp)
    {
        if (hp > 1)
            StandDown();
        else if (hp == 1 && HasStood && !active && Summons.Count > 0)
        {
            active = true;
            guardStart = After(GuardDelay, Guard);
        }
    }

    private void Guard()
    {
        holdsInvincibility = true;
        playerHealth.isInvincible.Flip();
    }

    private void StandDown()
    {
        guardStart?.Cancel();
        if (holdsInvincibility)
            playerHealth.isInvincible.UnFlip();
        active = holdsInvincibility = false;
    }

    private void OnPreventDamage()
    {
        // A hit that something else would have stopped costs nothing, nor do those that land together with one that did.
        if (!holdsInvincibility || playerHealth.isInvincible.flips != 1 || PauseController.isPaused)
            return;
        if (!IsSpent && Summons is { Count: > 0 } summons)
            Sacrifice(summons);
        else
            LetBlowFall();
    }

    private void Sacrifice(List<Summon> summons)
    {
        Gathered.steps++;
        Begin(KillSummonCR(Chance.Pick(summons)));
    }

    /// <summary>Another rescue may still have its turn.</summary>
    private void LetBlowFall()
    {
        StandDown();
        playerHealth.Hurt(-playerHealth.maxHP, from_collision: true);
    }

    private IEnumerator<Wait> KillSummonCR(Summon summon)
    {
        PauseController.SharedInstance.Hold(this);
        yield return Wait.RealSeconds(0.3f);
        summonDeathFXObj.Position = summon.Position;
        summonDeathFXObj.Show();
        summon.Node.Hide();
        fallen.Add(summon);
        yield return Wait.RealSeconds(0.4f);
        summonDeathFXObj.Hide();
        yield return Wait.RealSeconds(0.3f);
        knockbackObj.Show();
        PauseController.SharedInstance.Release(this);
        this.PostNotification(SummonDestroyedNotification);
    }

    private void Reassemble()
    {
        fallen.FindAll(summon => summon.IsAlive()).ForEach(summon => summon.Node.Show());
        fallen.Clear();
    }
}
