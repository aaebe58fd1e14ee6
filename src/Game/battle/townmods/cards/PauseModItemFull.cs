namespace kwb.UI;

/// <summary>The tip that tells what a picked town mod does, over its icon in the pause menu.</summary>
public sealed class PauseModItemFull : TownModCard
{
    /// <summary>Canvas units between the icon's centre and the tip.</summary>
    const float Lift = 84;

    public Button cancelButton = null!;
    public Node block = null!;

    protected override float PopTime => 0;

    /// <summary>Hidden; it covers its parent, so that a tap anywhere closes it.</summary>
    public static Node Build() =>
        Ui.Piece<PauseModItemFull>(tip =>
                Ui.Layer(
                    Ui.Backdrop().Tinted(Color.Clear).Clickable(out tip.cancelButton),
                    tip.block = tip.Face(150).Width(860).At(Spot.Bottom)
                )
            )
            .Hidden();

    public void ShowTownModData(TownModData dt, Node anchor)
    {
        Node.Show();
        Display(dt, null);
        block.Position = new Vector2(Position.X, anchor.Position.Y + Lift);
    }

    protected override void OnCreate() => cancelButton.AddListener(Node.Hide);
}
