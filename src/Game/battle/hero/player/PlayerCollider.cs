namespace kwb.Player;

/// <summary>The hero's body: it takes the enemies' blows, and lays the hero down when it dies.</summary>
public class PlayerCollider : AllyCollider
{
    private const float KnockbackSpeed = 7;
    private const float HopHeight = 0.35f;
    private const float BlinkGap = 0.2f;

    public PlayerController playerController = null!;
    public Collider colliderBox2D = null!;
    public Particles deathParticles = null!;
    public Node hpbar = null!;
    public FlashSprite flasher = null!;

    private bool holdsMovement;

    /// <summary>The hero is dead.</summary>
    public bool _deathAnimPlayed { get; private set; }

    /// <summary>Undoes the death; nothing for a hero that is standing.</summary>
    public void Rise()
    {
        if (!_deathAnimPlayed)
            return;
        SetStanding(true);
        ReleaseDeathHold();
        playerController.disableAction.UnFlip();
    }

    /// <summary>Lets the dead hero drift about as a spirit while it waits for its revival.</summary>
    public void ReleaseDeathHold()
    {
        if (holdsMovement)
            playerController.disableMove.UnFlip();
        holdsMovement = false;
    }

    /// <summary>Throws the hero back in a hop, out of the player's hands.</summary>
    public void KnockBack(Vector2 direction, float duration) => Run(Thrown(direction, duration));

    /// <summary>Makes the hero invincible, and blink meanwhile.</summary>
    public void Blink(float duration) => Run(Blinking(duration));

    protected override void OnCreate() => health.onDeath.Add(Fall);

    private void Fall()
    {
        if (_deathAnimPlayed)
            return;
        holdsMovement = true;
        playerController.disableMove.Flip();
        playerController.disableAction.Flip();
        SetStanding(false);
        deathParticles.Play();
        playerController.playerAnimator.SetTrigger(ANIM_FIELD.die);
        GameController.instance?.screenFlash.Flash(2);
        HalvoTracking.Instance.Track_Client_Die();
        LevelManager.Current?.CheckEndGameMeteorFall();
    }

    private IEnumerator<Wait> Thrown(Vector2 direction, float duration)
    {
        var figure = playerController.playerSprite.Node;
        var rest = figure.LocalPosition;
        playerController.disableMove.Flip();
        try
        {
            for (var time = 0f; time < duration; time += Clock.Delta)
            {
                playerController.Position += direction * KnockbackSpeed * Clock.Delta;
                figure.LocalPosition = rest + new Vector2(0, HopHeight * MathF.Sin(MathF.PI * time / duration));
                yield return Wait.Frame;
            }
        }
        finally
        {
            figure.LocalPosition = rest;
            playerController.disableMove.UnFlip();
        }
    }

    private IEnumerator<Wait> Blinking(float duration)
    {
        health.isInvincible.Flip();
        try
        {
            for (var time = 0f; time < duration; time += BlinkGap)
            {
                flasher.Flash();
                yield return Wait.Seconds(BlinkGap);
            }
        }
        finally
        {
            health.isInvincible.UnFlip();
        }
    }

    private void SetStanding(bool standing)
    {
        _deathAnimPlayed = !standing;
        hpbar.SetActive(standing);
        playerController.gun.Node.SetActive(standing);
        playerController.IsActiveNavMeshObstacle = standing;
        colliderBox2D.IsTrigger = standing;
    }
}
