/*
 * Speeds the hero up for dashDuration when the base class finds the skill ready, and stands a
 * shadow where he started. Listeners hook onto onUse at the start and onEnd once his speed and
 * actions are restored.
 */
namespace kwb.CharacterPassives;

/// <summary>A dash that leaves a shadow of the hero behind.</summary>
public sealed class ShadowClonePassive : SkillPassive
{
    public float dashSpeedMulti = 1;

    /// <summary>Seconds.</summary>
    public float dashDuration;
    public Node? shadowClone;
    public TimeToLive? shadowCloneLifetime;
    public SpriteTrail? spriteTrail;
    public Signal onUse = new();
    public Signal onEnd = new();

    /// <summary>By night, while the hero's legs are his own.</summary>
    protected override bool CanPerform =>
        Battlefield.IsNight
        && Hero is { Node.IsActive: true, playerHealth.isDead: false, disableMove.value: false, allowMove: true }
        && !MountActiveSkill.HoldsHero;

    protected override void Init()
    {
        spriteTrail ??= Hero.playerSprite.Node.GetInChildren<SpriteTrail>();
        shadowClone?.Hide();
        // It is left behind, so it cannot ride on the hero.
        shadowClone?.SetParent(Hero.Node.Parent);
    }

    protected override void PerformSkill()
    {
        GameController.instance.Run(Dash());
        Town.PlayAt(SoundName.Player_Dash, Hero.Position);
        shadowClone?.Position = Hero.Position;
        // Mirrors the shadow to face as the hero does.
        shadowClone?.LocalScale = new Vector2(Hero.Facing, 1);
        shadowClone?.Show();
        shadowCloneLifetime?.Refresh();
        onUse.Invoke();
    }

    private IEnumerator<Wait> Dash()
    {
        // Must be paired with the UnFlip after the wait, as dashFactor must return to 1; otherwise
        // the hero would stay fast and barred from acting.
        Hero.disableAction.Flip();
        Hero.dashFactor = dashSpeedMulti;
        spriteTrail?.SetEnabled(true, this);
        yield return Wait.Seconds(dashDuration);
        Hero.dashFactor = 1;
        spriteTrail?.SetEnabled(false, this);
        Hero.disableAction.UnFlip();
        onEnd.Invoke();
    }
}
