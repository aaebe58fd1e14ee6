namespace kwb;

/// <summary>A sandstorm that holds the hero in place for a while. Anything else that enters it blows it out.</summary>
public sealed class SandStormsControl : Component
{
    /// <summary>Its radius at scale 1.</summary>
    public const float Reach = 1.4f;
    private const float EndTime = 0.3f;

    /// <summary>Seconds that the hero is held.</summary>
    public float timeDuration = 1.5f;
    public Animator animSandStorm = null!;

    private PlayerController? player;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player || player is not null)
        {
            Run(BlowOut(after: 0));
            return;
        }
        if (other.Node.GetInParents<PlayerController>() is not { playerHealth.isDead: false } hero)
            return;
        player = hero;
        hero.disableMove.Flip();
        Run(BlowOut(after: timeDuration));
    }

    /// <summary>However the storm ends, the hero goes free.</summary>
    protected override void OnDisable()
    {
        player?.disableMove.UnFlip();
        player = null;
    }

    private IEnumerator<Wait> BlowOut(float after)
    {
        if (after > 0)
            yield return Wait.Seconds(after);
        animSandStorm.Play(ANIM_FIELD.End);
        yield return Wait.Seconds(EndTime);
        Node.Hide();
    }
}
