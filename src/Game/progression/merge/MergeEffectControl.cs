/*
 * Holds one burst of particles for each merge grade, built ahead and silent, and plays the one
 * that matches the rarity it is given.
 */
namespace kwb.UI;

/// <summary>The burst of sparks of a merge, in the colour of the grade that it has made.</summary>
public sealed class MergeEffectControl : Component
{
    private static readonly Rarity[] Tiers = [Rarity.Better, Rarity.Excellent, Rarity.Epic];

    /// <summary>One for each of <see cref="Tiers"/>.</summary>
    public List<Particles> rarityEffects = [];

    /// <summary>
    /// A null or empty list counts as Normal.
    /// </summary>
    public static Rarity HighestOf(List<BaseRewardData>? lines) =>
        lines is [_, ..] ? lines.Max(line => line.currentRarity) : Rarity.Normal;

    /// <summary>
    /// The rarity is first reduced to its grade, whose place in Tiers picks the burst: grade Epic
    /// gives index 2. A grade outside Tiers gives -1, which the list rejects with an exception.
    /// </summary>
    public void CallEffect(Rarity rarity) =>
        rarityEffects[Array.IndexOf(Tiers, GameUtilities.ConvertRarityMaterial(rarity))].Play();

    public static Node Build() =>
        Ui.Piece<MergeEffectControl>(control =>
        {
            // Select keeps the order of Tiers, which the lookup by index relies on.
            control.rarityEffects = [.. Tiers.Select(Sparks)];
            return Ui.Showcase([.. control.rarityEffects.Select(sparks => new Node("Sparks").With(sparks))]);
        });

    private static Particles Sparks(Rarity tier) =>
        new()
        {
            Sprite = Art.Get("Fx/Star"),
            Color = Color.Lerp(Theme.ColorOf(Theme.ToneOf(tier)), Color.White, 0.3f),
            Burst = 44,
            Lifetime = 1.1f,
            Speed = 46,
            Drag = 3,
            Spin = 240,
            StartSize = 2.4f,
            PlayOnEnable = false,
            RealTime = true,
        };
}
