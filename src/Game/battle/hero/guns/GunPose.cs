namespace kwb;

/// <summary>Points a weapon's picture at what its gun shoots at, and kicks or swings it with every shot.</summary>
public class GunPose : Component
{
    private const float KickSeconds = 0.18f;

    /// <summary>Seconds after a shot for which the weapon stays on target.</summary>
    private const float HoldSeconds = 0.7f;

    /// <summary>Shots start this far along the aim: any farther and they would miss an enemy at arm's length.</summary>
    private const float MuzzleLead = 0.7f;

    /// <summary>The picture, on the shoulder.</summary>
    public Node arm = null!;
    public Shooter shooter = null!;

    /// <summary>Shown for the first moment of a kick.</summary>
    public Node? flash;

    /// <summary>Degrees that a shot throws the weapon up; a negative value makes it a downward swing.</summary>
    public float kickAngle = 18;

    /// <summary>How far a shot throws the weapon back.</summary>
    public float kickBack = 0.3f;

    private Gun? gun;
    private Vector2 shoulder;

    /// <summary>Negative while the weapon winds up, aimed already.</summary>
    private float sinceShot = HoldSeconds;

    public void Kick() => sinceShot = 0;

    /// <summary>Takes aim at once, and kicks as the shot leaves.</summary>
    public void FollowShot() => sinceShot = -shooter.WindUp;

    protected override void OnCreate() => (gun, shoulder) = (Node.GetInParents<Gun>(), arm.LocalPosition);

    protected override void OnLateFrame()
    {
        if (gun is null)
            return;
        var isAiming = gun.isCastSkill || gun.isCastSkillCRew && gun.isCrewAttach || sinceShot < HoldSeconds;
        var direction = isAiming ? Node.ToLocal(Position + gun.aim).Normalized : AtEase(gun);
        var side = direction.X < 0 ? -1 : 1;
        var kick = sinceShot < 0 ? 0 : Ease.InQuad.At(1 - Maths.Clamp01(sinceShot / KickSeconds));
        // Raised, it goes beside and behind the head instead of across the face.
        arm.LocalPosition =
            shoulder + new Vector2(side * 0.5f * MathF.Max(direction.Y, 0), 0) - direction * kickBack * kick;
        arm.Require<Visual>().Order = direction.Y > 0.5f ? -1 : 1;
        arm.LocalRotation = direction.Angle + side * kickAngle * kick;
        arm.LocalScale = new Vector2(1, side);
        flash?.SetActive(sinceShot is >= 0 and < 0.06f);
        shooter.Node.LocalPosition = direction * MuzzleLead;
        sinceShot += Clock.Delta;
    }

    /// <summary>Lowered, ahead of its owner. A crew's gun is mirrored along with the crew.</summary>
    private static Vector2 AtEase(Gun gun) =>
        new Vector2(gun.ai_owner is PlayerController hero ? hero.Facing : 1, -0.3f).Normalized;
}
