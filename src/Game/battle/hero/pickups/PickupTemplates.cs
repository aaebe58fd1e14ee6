/*
 * Makes the node trees for what the hero collects, registered under the paths by which pools and
 * loaders find them. Each pickup's method sets up its component and passes it to Build, which adds
 * the collider, sorting, animation, light and picture that they share. Items does the same in bulk
 * for pickups that need no setup of their own. The sparkle and the magnet's field are plain
 * effects and bypass Build.
 */
using static Duskmere.Engine.Channel;

namespace kwb.Pickups;

/// <summary>The pickups' templates. Each hops as it appears, then bobs where it lies.</summary>
public static class PickupTemplates
{
    private const string Pool = ObjectPooler.TemplateFolder;
    private const string Look = "Look";

    private static readonly Color Gold = Color.Hex(0xffe066);

    /// <summary>Puts any component that the hero collects on a hopping picture.</summary>
    public static Node Build(Component pickup, string sprite, out SpriteRenderer picture)
    {
        // Only the Look child is moved, which leaves the root's position to the pickup's own
        // flight and keeps the collider on the ground. The name must match the child added below.
        var hop = new Clip("Hop", 0.6f) { RealTime = true }
            .Key(Look, Y, (0, 0), (0.3f, 1.9f), (0.6f, 0), (0.8f, 0.45f), (1, 0))
            .Scale(Look, 0.3f, 1.2f, 1.1f, 1, 1)
            .Then(ANIM_FIELD.Idle);
        // Starts and ends at height 0, where the hop also ends, so neither the change of clip nor
        // the loop makes a jump.
        var bob = new Clip(ANIM_FIELD.Idle, 1.2f) { Loop = true }.Key(Look, Y, 0, 0.25f, 0);
        var node = new Node(pickup.GetType().Name) { Tag = GAME_TAGE.Pickup }
            .With(pickup)
            .With(new SortGroup())
            .With(
                new CircleCollider
                {
                    Radius = 0.6f,
                    Layer = Layers.Pickup,
                    Mask = Layers.Player | Layers.Loot,
                }
            )
            .With(new Animator { Clips = new(hop, bob) })
            .With(Light());
        // Handed out because some components, such as the coin and the chest, change their sprite
        // later and must hold this renderer.
        picture = node.AddChild(Look, new(0, 0.65f)).Add(new SpriteRenderer { Sprite = Art.Get("Pickups/" + sprite) });
        return node;
    }

    /// <summary>Takes the shadow's place under all that the hero can fetch, which tells it from the scenery.</summary>
    public static Node Light(float scale = 0.8f) => Fx.Picture("Pickups/Light", DrawLayer.Shadow, scale: scale);

    [Template(Pool + PickupTags.Wood)]
    private static Node Wood() =>
        Build(new WoodPickup { onVfx = true, colorStarGem = Color.Hex(0xf0c98c) }, "Wood", out _);

    [Template(Pool + PickupTags.Gem)]
    private static Node Gem() =>
        Build(new DiamondPickup { onVfx = true, colorStarGem = Color.Hex(0xb9fff6) }, "Gem", out _);

    /// <summary>
    /// One template under two paths: the pool's own, and the one for copies made outside it.
    /// </summary>
    [Template(Pool + PickupTags.Gold)]
    [Template(PickupTags.UnpooledGold)]
    private static Node Coin()
    {
        // The order of the sprites is a contract with setGold, which picks 0 for a coin, 1 for a
        // pile and 2 for a bag.
        var coin = new GoldPickup
        {
            onVfx = true,
            colorStarGem = Gold,
            goldSprites = Sprites("Coin", "CoinPile", "CoinBag"),
        };
        return Build(coin, "Coin", out coin.goldSpriteRenderer);
    }

    [Template(Pool + PickupTags.Experience)]
    private static Node Experience()
    {
        var shard = new XPPickup { onVfx = true, xpSprites = Sprites("XpGreen", "XpBlue", "XpYellow") };
        return Build(shard, "XpGreen", out shard.xpSpriteRenderer);
    }

    [Template(Pool + nameof(ChestPickup))]
    private static Node Chest()
    {
        // ChestPickup is not a Pickup but a bare Component, which is why Build accepts any
        // component.
        var chest = new ChestPickup
        {
            amountOfXP = 10,
            chestClosed = Art.Get("Pickups/ChestClosed"),
            chestOpen = Art.Get("Pickups/ChestOpen"),
        };
        return Build(chest, "ChestClosed", out chest.spriteRenderer);
    }

    [Template("Prefab/PF_Design")]
    private static Node Design() => Build(new RewardPickup(), "Design", out _);

    [Template("Prefab/PF_ChestEquipment")]
    private static Node Reward() =>
        Build(new RewardPickup { typePickUp = CrateType.ChestEquipment }, "ChestClosed", out _);

    /// <summary>What crates hold, each pooled under its type's name.</summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Items() =>
        [
            Item<HPPickup>("Heart"),
            Item<BombPickup>("Bomb"),
            Item<MagnetPickup>("Magnet"),
            Item<MagnetGoldPickup>("MagnetGold"),
            Item<ChiliPickup>("Chili"),
            Item<MushroomPickup>("Mushroom"),
        ];

    /// <summary>
    /// White, because Pickup tints the particles with its colorStarGem after spawning it.
    /// </summary>
    [Template(Pool + "StarGem")]
    private static Node Sparkle() =>
        new Node("StarGem").With(new OneShot()).With(Fx.Debris(Color.White, 0.6f, 3, "Fx/Glint").At(0, 0.6f));

    /// <summary>
    /// Every half second the wave shrinks from full size to a tenth while it fades in, so it seems
    /// to be drawn inwards.
    /// </summary>
    [Template(Pool + "VFXMagnet")]
    private static Node MagnetField() =>
        new Node("VFXMagnet").With(
            Fx.Zone(Color.Hex(0x8fd0ff), 5, "Fx/Wave")
                .With(
                    new Animator
                    {
                        Clips = new(
                            new Clip(ANIM_FIELD.Loop, 0.5f) { Loop = true }
                                .Scale("", 1, 0.1f)
                                .Key("", Alpha, 0, 1)
                        ),
                    }
                )
        );

    /// <summary>
    /// The pool path ends in the class name, so Item&lt;BombPickup&gt; is found as "BombPickup";
    /// renaming the class changes the tag that spawners must use. The component is created inside
    /// the lambda, so each built node gets its own.
    /// </summary>
    private static (string, Func<Node>) Item<T>(string sprite)
        where T : Pickup, new() => (Pool + typeof(T).Name, () => Build(new T(), sprite, out _));

    /// <summary>
    /// Keeps the order of the names, on which callers that index the array depend.
    /// </summary>
    private static Sprite[] Sprites(params string[] names) =>
        Array.ConvertAll(names, name => Art.Get("Pickups/" + name));
}
