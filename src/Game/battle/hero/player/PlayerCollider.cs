namespace kwb.Player;

/// <summary>The hero's body: it takes the enemies' blows, and lays the hero down when it dies.</summary>
public partial class PlayerCollider : AllyCollider
{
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

    private void SetStanding(bool standing)
    {
        _deathAnimPlayed = !standing;
        hpbar.SetActive(standing);
        playerController.gun.Node.SetActive(standing);
        playerController.IsActiveNavMeshObstacle = standing;
        colliderBox2D.IsTrigger = standing;
    }
}
