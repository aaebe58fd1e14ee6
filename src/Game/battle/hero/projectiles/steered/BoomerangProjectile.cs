/*
 * Flies by two chained tweens, a short one out and a long one back past the launch point.
 * SetUpPrivateData takes the distances from the recipe and calls SetVector, which clears any
 * earlier flight and launches the shot and its ghost. OnStep hides a gadget's boomerang once the
 * hero is close enough and has the summon shoot again. Disabling cancels both flights and hides
 * the ghost.
 */
namespace kwb;

/// <summary>Flies out and far back, with a ghost behind it. The hero can catch a gadget's, to throw it again.</summary>
public class BoomerangProjectile : Projectile, IMoveAble
{
    public const float TimeBackward = 4;
    private const string GhostTag = "BoomerangProjectile_PF_Ghost";

    /// <summary>Seconds of flight before it can be caught.</summary>
    private const float CatchDelay = 0.5f;

    /// <summary>Seconds on the way out.</summary>
    public float defaultTimeForward = 0.5f;

    private Node? trailObj;
    private SkillAttackingSummon? skillAttackingSummon;

    public float DistanceForward { get; set; } = 8;
    public float DistanceBackward { get; set; } = 24;
    public float TimeForward => defaultTimeForward;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        DistanceForward = recipe.projectileSpeed;
        // The outward speed serves directly as a distance, while the return speed is multiplied by
        // 4 / 0.5 = 8 at the default time: a projectileSpeed2 of 3 gives 24 units.
        DistanceBackward = recipe.projectileSpeed2 * TimeBackward / TimeForward;
        SetVector(direction);
    }

    public override void ApplySkillAttackSummon(SkillAttackingSummon summon) => skillAttackingSummon = summon;

    public void SetVector(Vector2 direction)
    {
        // With no vector of its own, the shot is left to the tweens.
        vector = Vector2.Zero;
        StopFlight();
        Fly(Node, direction.Normalized, 1);
        trailObj = ObjectPooler.SharedInstance.Spawn(GhostTag, Position, Node.LocalScale);
        if (trailObj is null)
            return;
        trailObj.Require<SpriteRenderer>().Sprite = objectImage?.Sprite;
        // The ghost starts 0.04 seconds late and goes only 90% as far out, which keeps it behind
        // the shot.
        Fly(trailObj, direction.Normalized, 0.9f).Delayed(0.04f);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Cleared at each enabling, so that a reused copy cannot be caught at once by the hero who
        // has just thrown it.
        firstPick = isPlayerInRage = false;
        this.StartDelayMethod(CatchDelay, () => firstPick = true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        StopFlight();
    }

    protected override void OnStep()
    {
        isPlayerInRage =
            isGadgetSkill
            && firstPick
            && Position.DistanceTo(Battlefield.Hero.playerHealth.Position) < normalRadius + 0.2f;
        if (!isPlayerInRage)
        {
            base.OnStep();
            return;
        }
        Node.Hide();
        skillAttackingSummon?.ShotPickSkill();
    }

    [Template(ObjectPooler.TemplateFolder + GhostTag)]
    private static Node Ghost() =>
        new Node(GhostTag).With(
            new SpriteRenderer
            {
                Layer = DrawLayer.Shots,
                Order = -1,
                Color = Color.White.WithAlpha(0.2f),
            }
        );

    private Tween Fly(Node flyer, Vector2 direction, float reach)
    {
        // Measured at launch, before the shot moves. With the default distances it goes 8 units
        // out, then 32 back, ending 24 behind its start.
        var behind = Position - direction * DistanceBackward;
        return flyer
            .MoveTo(Position + direction * DistanceForward * reach, TimeForward)
            .Eased(Ease.OutQuad)
            .OnComplete(() => flyer.MoveTo(behind, TimeBackward).Eased(Ease.InQuad));
    }

    private void StopFlight()
    {
        Node.CancelTweens();
        trailObj?.CancelTweens();
        trailObj?.Hide();
        trailObj = null;
    }

    // Nothing in the game calls what follows.

    public void SetTimeToLiveFollowDistance() => SetLifeTime(TimeForward + TimeBackward);
}
