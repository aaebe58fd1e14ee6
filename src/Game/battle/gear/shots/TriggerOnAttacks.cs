/*
 * Counts the gun's shots and, once a cycle, starts one timed sequence for each volley. The
 * sequences run side by side, each with its own delay and direction, and build their recipe only
 * when they fire. An evolved gun has a fixed cycle and fires each volley twice.
 */
namespace kwb.Equipment;

/// <summary>The last shot but one of every cycle is followed by volleys that go round the hero in quarter turns.</summary>
public class TriggerOnAttacks : Rune
{
    private const int ConquerorCycle = 7;
    private const float VolleyGap = 0.2f;
    private const float EchoGap = 0.3f;
    private const float VolleySpread = 45;

    /// <summary>Volleys to a cycle.</summary>
    public int numOfBullets;
    public int shotsPerBuff;
    public Shooter _shooter = null!;

    private int _counter;

    private Gun myGun => player.gun;
    private bool IsConqueror => GunId.IsEvolved(myGun.gunData.id);

    protected override void Init() => Listen(myGun.OnShoot, IncrementCounter);

    private void IncrementCounter()
    {
        if (IsConqueror)
            shotsPerBuff = ConquerorCycle;
        // In a cycle of 7, the sixth shot starts the volleys and the seventh sets the count back
        // to 0.
        if (++_counter == shotsPerBuff - 1)
            OnShoot();
        else if (_counter >= shotsPerBuff)
            _counter = 0;
    }

    private void OnShoot()
    {
        // Picks the quarter that the hero last faced; a zero component counts as negative, so
        // straight along X gives 90.
        var quadrant = player.lastDirection switch
        {
            { X: > 0, Y: > 0 } => 0,
            { X: > 0 } => 90,
            { Y: > 0 } => 270,
            _ => 180,
        };
        var first = !IsConqueror && myGun.weaponLevel == 1 ? -67.5f : -45;
        // From -45 and quadrant 90, the volleys go out at -135, -225 and so on, 0.2 seconds apart.
        for (var i = 0; i < numOfBullets; i++)
            Run(DelayAttack(VolleyGap * i, Vector2.UnitY.Rotate(first - 90 * i - quadrant)));
    }

    private IEnumerator<Wait> DelayAttack(float time, Vector2 direction)
    {
        yield return Wait.Seconds(time);
        Volley(direction);
        yield return Wait.Seconds(EchoGap);
        if (IsConqueror)
            Volley(direction);
    }

    private void Volley(Vector2 direction) =>
        _shooter.Shoot(
            GunUtility.GetProjectileRecipe(myGun),
            direction,
            GunUtility.GetNumberOfProjectile(myGun),
            VolleySpread
        );
}
