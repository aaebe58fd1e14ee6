/*
 * Popups describes one template per kind, PoolOnStart stocks the pools of three kinds, and callers
 * then borrow a hidden popup by its tag. A borrower must set position, drift and text before
 * showing it, because the popup's enable hook measures the text and claims room from that
 * position. Nothing is handed back here: a popup hides itself once it has shrunk.
 */
namespace kwb;

/// <summary>Hands out the floating numbers of damage, healing and wood, and fills their pools before the first night.</summary>
public sealed class DamagePopupFactory : FactoryPoolBase
{
    public const string Damage = "PF_DamagePoppup";
    public const string Healing = "PF_HPPoppup";
    public const string Wood = "PF_WoodGainPopup";
    public const string Critical = "CritPopup";
    private const int PoolSize = 50;

    public static DamagePopupFactory SharedInstance => Scene.Sole<DamagePopupFactory>()!;

    /// <summary>Floats the whole part of a heal over a place.</summary>
    public static void ShowHealing(Vector2 position, float amount, bool large = false) =>
        SharedInstance.SpawnDamagePopup(Healing, position, $"{(large ? "<size=150%>" : "")}{Maths.Floor(amount)}");

    public override void PoolOnStart(int index) =>
        Preload(index, () => Fill(Damage), () => Fill(Healing), () => Fill(Wood));

    /// <summary>A hidden popup for the caller to fill, place and show; null for an unknown kind.</summary>
    public DamagePopup? GetPooledDamagePopupObject(string tag) =>
        ObjectPooler.SharedInstance.GetPooledObject(tag)?.Get<DamagePopup>();

    public void AddDamagePopupToPool(DamagePopup _DamagePopup, string asset, int count) =>
        ObjectPooler.SharedInstance.AddObject(asset == "" ? _DamagePopup.Node.Name : asset, _DamagePopup.Node, count);

    public void SpawnDamagePopup(string tag, Vector2 position, string text)
    {
        if (GetPooledDamagePopupObject(tag) is not { } popup)
            return;
        // Enabling lifts it by another 0.5: for a position at height 3 it is placed at 3.5, starts
        // at 4 if that spot has room, and heads towards 4.5.
        popup.Position = position + new Vector2(0, 0.5f);
        popup.drift = DamagePopup.RandomDrift;
        // Only characters after the last '>' count towards the width, so a size tag before the
        // number takes no extra room.
        popup.tmp.Text = text;
        popup.Node.Show();
    }

    /// <summary>
    /// The kind names both the template and the pool, so a later lookup by the same tag finds these
    /// copies.
    /// </summary>
    private void Fill(string kind) =>
        AddDamagePopupToPool(Templates.Get(ObjectPooler.TemplateFolder + kind).Require<DamagePopup>(), kind, PoolSize);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Popups() =>
        [
            Popup(Damage, Color.White, 0.65f),
            Popup(Healing, Color.Hex(0x7dff6b), 0.5f),
            Popup(Wood, Color.Hex(0xf0c98c), 0.6f),
            Popup(Critical, Color.Hex(0xff7a45), 0.75f, showsMark: true),
        ];

    private static (string, Func<Node>) Popup(string kind, Color color, float size, bool showsMark = false) =>
        (
            ObjectPooler.TemplateFolder + kind,
            () =>
            {
                var popup = new Node(kind).Add<DamagePopup>();
                popup.tmp = popup.Node.Add(
                    new WorldText
                    {
                        Color = color,
                        Size = size,
                        Order = 3,
                    }
                );
                // DamagePopupSpawner sets both marks anew for each hit, while SpawnDamagePopup
                // leaves them as they are, so the starting state given here matters.
                popup.go_crit = Mark(popup.Node, "Popup/Critical", showsMark);
                popup.go_weakness_strong = Mark(popup.Node, "Popup/Weakness", false);
                return popup.Node;
            }
        );

    private static Node Mark(Node popup, string sprite, bool shown)
    {
        var mark = popup.AddChild(Fx.Picture(sprite, DrawLayer.Overlay, scale: 0.5f).At(0, 0.52f));
        mark.SetActive(shown);
        return mark;
    }
}
