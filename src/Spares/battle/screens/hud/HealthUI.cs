/*
 * Keeps the last hit points and maximum it was told, and each change of either rebuilds the whole
 * row through Refresh. The two hidden prefabs are not in the hearts list, so they outlive each
 * rebuild.
 */
namespace kwb.UI;

/// <summary>A row of hearts: full ones for the hit points, empty ones up to their maximum.</summary>
public sealed class HealthUI : Component
{
    public Node heartPrefab = null!,
        emptyHeartPrefab = null!;

    private readonly List<Node> hearts = [];
    private int hp,
        mhp;

    public static Node Build() =>
        Ui.Piece<HealthUI>(row =>
            Ui.Row(
                    row.heartPrefab = Ui.Icon("Icons/Heart", 64).Hidden(),
                    row.emptyHeartPrefab = Ui.Icon("Icons/Heart", 64).Tinted(Theme.Shade).Hidden()
                )
                .Gap(4)
        );

    public void OnHpChanged(int value)
    {
        hp = value;
        Refresh();
    }

    public void OnMaxHPChanged(int value)
    {
        mhp = value;
        Refresh();
    }

    public void Refresh()
    {
        hearts.ForEach(heart => heart.Destroy());
        hearts.Clear();
        // With 3 of 5 hit points this gives three full hearts and two empty ones; 6 of 5 gives six
        // full ones.
        for (var i = 0; i < Math.Max(hp, mhp); i++)
        {
            hearts.Add((i < hp ? heartPrefab : emptyHeartPrefab).Copy(Node));
            // The prefabs are hidden, so each copy has to be shown.
            hearts[i].Show();
        }
    }
}
