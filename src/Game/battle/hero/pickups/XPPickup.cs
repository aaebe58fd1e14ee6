/*
 * Sets a shard's worth and look by its type, sends it to the hero and grants the experience once
 * it is used. setExp puts the shard on ExpAutoSpawner.listExp and starts the pickup; UsePickup
 * pays out, posts the event and takes it off that list. Showing has to come first, because
 * OnEnable resets the scale that setExp chooses.
 */
namespace kwb.Pickups;

/// <summary>A shard of experience. It flies to the hero by itself.</summary>
public class XPPickup : Pickup
{
    public const string XPPickupEvent = "XPPickup.XPPickupEvent";

    public enum XPType
    {
        XP_GREEN,
        XP_BLUE,
        XP_YELLOW,
        XP_MINI,
    }

    /// <summary>
    /// Indexed by the number of the XPType, so both must keep the same order: XP_MINI is 3, which
    /// gives 1 experience and the first sprite at 0.7 scale.
    /// </summary>
    private static readonly (float Amount, int Sprite, float Scale)[] Kinds =
    [
        (4, 0, 1),
        (10, 1, 1),
        (200, 2, 1),
        (1, 0, 0.7f),
    ];

    public float amount = 1;
    public SpriteRenderer xpSpriteRenderer = null!;

    /// <summary>Green, blue and yellow.</summary>
    public Sprite[] xpSprites = [];

    private static bool CountsDouble =>
        GameController.instance.rateDropX2Exp is > 0 and var chance && Chance.Roll(chance);

    /// <summary>Call it after showing the pickup.</summary>
    public void setExp(XPType xPType)
    {
        // An undefined type keeps its present amount, sprite and scale, but is still listed and
        // sent off.
        if (Enum.IsDefined(xPType))
        {
            var kind = Kinds[(int)xPType];
            (amount, xpSpriteRenderer.Sprite, Node.LocalScale) = (
                kind.Amount,
                xpSprites[kind.Sprite],
                new Vector2(kind.Scale)
            );
            colorStarGem = xPType == XPType.XP_YELLOW ? Color.Blue : new Color(0, 1, 1);
        }
        ExpAutoSpawner.listExp.Add(this);
        OnPickup(Battlefield.Hero.Node, true);
    }

    protected override void UsePickup(Node pickupper)
    {
        // Once the game has ended, nothing is granted or posted, and the shard stays on the list.
        if (GameController.instance.endGame)
            return;
        if (HeroOf(pickupper) is { } hero)
        {
            AudioManager.Instance.PlaySoundAt(SoundName.EXP_Pick_Up, Position);
            hero.playerXP.GainXP(CountsDouble ? 2 * amount : amount);
        }
        this.PostNotification(XPPickupEvent);
        ExpAutoSpawner.listExp.Remove(this);
    }

    /// <summary>There are too many of these for analytics.</summary>
    protected override void Report() { }

    protected override void OnEnable()
    {
        base.OnEnable();
        Node.LocalScale = Vector2.One;
    }
}
