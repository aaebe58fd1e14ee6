namespace kwb;

/// <summary>A pad that throws the hero to a landing point. In the air he is hidden, and a copy of his figure flies.</summary>
public sealed class EHJumpingPad : Component
{
    private const float TakeOffTime = 0.15f;
    private const float SideKickDelay = 0.1f;

    public Animator animator = null!;
    public Node posJump = null!;

    /// <summary>Seconds in the air.</summary>
    public float timeMove = 0.9f;

    /// <summary>The height over the flight, as a share of the jump's.</summary>
    public Curve AxisYCurve = Curve.Smooth((0, 0), (0.5f, 0.5f), (1, 0));

    /// <summary>Added to the climb or the drop, to give the jump's height.</summary>
    public float y_strenght = 2;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Tag != GAME_TAGE.Player)
            return;
        animator.Restart(ANIM_FIELD.Jump);
        if (other.Node.GetInParents<PlayerController>() is { playerHealth.isDead: false, Node.IsActive: true } hero)
            Run(Throw(hero));
    }

    private IEnumerator<Wait> Throw(PlayerController hero)
    {
        var (from, to) = (hero.Position, posJump.Position);
        var height = y_strenght + MathF.Abs(to.Y - from.Y);
        var fakePlayer = hero.playerSprite.Node.Copy(from);
        var moves = fakePlayer.Require<Animator>();
        moves.Clips = new ClipSet(
            Motions.Bounce(ANIM_FIELD.Start, TakeOffTime),
            Motions.Spin(ANIM_FIELD.Loop, Figure.Body, timeMove)
        );
        hero.playerHealth.reloadHP = true;
        hero.Node.Hide();
        using var landing = new Undo(() => Land(hero, fakePlayer, to));

        yield return Wait.Seconds(TakeOffTime);
        moves.Play(ANIM_FIELD.Loop);
        SideKickManager.Instance?.SetPosition(to, activeAgent: false, SideKickDelay);
        yield return SkillCast.Over(
            timeMove,
            t =>
                fakePlayer.Position = hero.Position =
                    Vector2.Lerp(from, to, t) + new Vector2(0, AxisYCurve.At(t) * height)
        );
    }

    private static void Land(PlayerController hero, Node fakePlayer, Vector2 place)
    {
        if (Scene.IsUnloading)
            return;
        fakePlayer.Destroy();
        hero.Position = place;
        hero.Node.Show();
        hero.gun.ReloadGun();
        hero.ChangeState<IdleState>();
        hero.gun.StartShooting();
        SideKickManager.Instance?.SetPosition(place, activeAgent: true, SideKickDelay);
    }
}
