/*
 * Swaps to its open picture when the player touches it, then spawns experience piece by piece from
 * the pool and hides. Enabling it again shows it closed, ready for another use.
 */
namespace kwb.Pickups;

/// <summary>A chest that opens at the hero's touch and sprays experience.</summary>
public class ChestPickup : Component
{
    public const string ChestPickupEvent = "ChestPickup.ChestPickupEvent";

    public int amountOfXP;
    public string xpOPTag = PickupTags.Experience;
    public SpriteRenderer spriteRenderer = null!;
    public Sprite chestOpen = null!;
    public Sprite chestClosed = null!;

    private Routine? fountain;

    protected override void OnEnable() => spriteRenderer.Sprite = chestClosed;

    protected override void OnTriggerEnter(Collider other)
    {
        // Further touches while the spray runs neither announce the chest again nor restart it.
        if (other.Node.Tag != GAME_TAGE.Player || fountain is { IsRunning: true })
            return;
        this.PostNotification(ChestPickupEvent);
        fountain = Run(Spray());
    }

    private IEnumerator<Wait> Spray()
    {
        var pause = Wait.Seconds(0.1f);
        yield return pause;
        spriteRenderer.Sprite = chestOpen;
        // With 10 pieces the chest hides after about 1.1 seconds: one pause before opening and one
        // after each piece.
        for (var i = 0; i < amountOfXP; i++)
        {
            ObjectPooler
                .SharedInstance.Spawn(xpOPTag, Position)
                ?.MoveTo(Position + new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)), 0.5f);
            yield return pause;
        }
        Node.Hide();
    }
}
