/*
 * Carries the sprite of a gold pack or a skill from a ring slot towards its card.
 */
namespace kwb.UI;

/// <summary>A picked prize on its way from the ring to its card.</summary>
public sealed class LuckyTrainSelected : Component
{
    public Image icon = null!;

    public static Node Build() => Ui.Piece<LuckyTrainSelected>(marker => Ui.IconFrame(out marker.icon, Tone.Gold));

    /// <summary>
    /// A flight ends at half size, so the scale is reset together with the place.
    /// </summary>
    public void SetPosition(Vector2 position) => (Node.LocalScale, Node.Box().Offset) = (Vector2.One, position);

    public void SetDataGold(int idGold) => Present(GoldRollUI.PackSprite(idGold));

    public void SetData(SkillData skill) => Present(skill.GetSprite());

    private void Present(Sprite? prize)
    {
        icon.Sprite = prize;
        Node.Show();
    }
}
