namespace kwb;

/// <summary>A shot that a tween carries to a marked spot, where it bursts.</summary>
public abstract class LobbedProjectile : Projectile
{
    /// <summary>The pool tag of what it leaves where it lands.</summary>
    public string explosionOPTag = "";

    /// <summary>The marker's tag in the general pool.</summary>
    public string missileTargetTag = "";

    protected ProjectileRecipe _projectileRecipe;
    protected Vector2 _explosionSize;
    private Node? currentMissileTarget;

    public int contactDamage { get; private set; }

    public override float damage
    {
        get => contactDamage;
        set => contactDamage = Maths.Floor(value);
    }

    public override void SetExplosionSize(float size) => _explosionSize = new Vector2(size);

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        _projectileRecipe = recipe;
        vector = Vector2.Zero;
        TakeOff(direction);
    }

    /// <summary>Starts the flight.</summary>
    protected abstract void TakeOff(Vector2 direction);

    /// <summary>The thrower's target, or without one a spot a few steps along the direction.</summary>
    protected Vector2 PickLanding(Vector2 direction) =>
        targetenemy != Vector2.Zero ? targetenemy : shooterPos + direction.Normalized * Chance.Range(4f, 6f);

    protected Node? SpawnMissileTarget(Vector2 target, float scale) =>
        currentMissileTarget = ObjectPooler.SharedInstance.Spawn(missileTargetTag, target, new Vector2(scale));

    /// <summary>For a short flight: the marker fades, and then shrinks as the shot comes down on it.</summary>
    protected void SpawnMissileTarget(Vector2 target, float scale, float seconds)
    {
        if (SpawnMissileTarget(target, scale)?.GetInChildren<IFadeable>() is not { } look)
            return;
        look.Alpha = 1;
        Tween
            .Sequence(currentMissileTarget!)
            .Then(look.FadeTo(0.25f, seconds / 2))
            .Then(currentMissileTarget!.ScaleTo(scale / 2, seconds));
    }

    // Tweens outlive hiding, and would carry this copy's next flight to the old spot.
    protected override void OnDisable()
    {
        base.OnDisable();
        Node.CancelTweens();
        currentMissileTarget?.CancelTweens();
        currentMissileTarget?.Hide();
        currentMissileTarget = null;
    }
}
