/*
 * Shows one enemy's portrait, name and description on a card that EnemyInfoUI reuses for one enemy
 * after another. Setup fills the card while it waits, SlideTo then brings it in or moves it on,
 * and PutAway clears it at once. The slides share one tween field, so a new movement replaces the
 * one under way.
 */
namespace kwb.UI;

/// <summary>A card that introduces one enemy.</summary>
public sealed class EnemyInfoElement : Component
{
    public const float Width = 700;

    public Group canvas_group = null!;
    public Label txt_title = null!,
        txt_content = null!;
    public Image img_icon = null!,
        img_bg_type = null!;
    /// <summary>
    /// EnemyInfoUI reads this as the card leaves, to save which enemy has been introduced.
    /// </summary>
    public int Enemy_ID = 1;

    private Tween? slide;

    public static Node Build() =>
        Ui.Piece<EnemyInfoElement>(card =>
            Ui.Card(
                    Ui.Row(
                        Ui.IconFrame(out card.img_bg_type, out card.img_icon, size: 130),
                        Ui.Column(
                                Ui.Heading(out card.txt_title).TextScale(0.8f).Left(),
                                Ui.Small(out card.txt_content).Left()
                            )
                            .Gap(0)
                    )
                )
                .Width(Width)
                .At(Spot.Centre)
                .Grouped(out card.canvas_group)
                .With(new HudPiece())
                .Hidden()
        );

    public void Setup(int enemy_id)
    {
        Enemy_ID = enemy_id;
        // An id that the table lacks leaves the former texts and pictures in place.
        if (GameDataManager.enemy.Find(enemy_id) is not { } enemy)
            return;
        txt_title.Text = TableTexts.NameOf(enemy);
        txt_content.Text = TableTexts.DescriptionOf(enemy);
        img_icon.Sprite = EnemyLook.PortraitOf(enemy.asset);
        img_bg_type.Sprite = Theme.Frame(
            enemy switch
            {
                Boss => Tone.Danger,
                Elite => Tone.Epic,
                _ => Tone.Muted,
            }
        );
    }

    /// <summary>Slides from where it is, or in from another height if it is hidden.</summary>
    public Tween SlideTo(float height, float from, float alpha, float seconds)
    {
        var box = Node.Box();
        // Only a hidden card jumps to the starting height; a waiting one at -190 with alpha 0.5
        // goes on from there to 0 and 1.
        if (!Node.ActiveSelf)
            (box.Offset, canvas_group.Alpha) = (new Vector2(0, from), 0);
        Node.Show();
        // Two running slides would both write the offset and alpha in the same frames.
        slide?.Cancel();
        var (startHeight, startAlpha) = (box.Offset.Y, canvas_group.Alpha);
        return slide = Tween.Value(
            0,
            1,
            seconds,
            t =>
            {
                box.Offset = new Vector2(0, float.Lerp(startHeight, height, t));
                canvas_group.Alpha = float.Lerp(startAlpha, alpha, t);
            }
        );
    }

    public void PutAway()
    {
        slide?.Cancel();
        Node.Hide();
    }
}
