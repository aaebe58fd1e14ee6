namespace kwb;

/// <summary>One boss level on the meteor fall's reward bar. It shines once the level is passed.</summary>
public sealed class RewardProgressMF : Component
{
    public Image glow = null!;
    public Label numberReward = null!;

    public void SetupReward(bool openBox, int number)
    {
        glow.Node.SetActive(openBox);
        numberReward.Text = $"{number}";
    }

    public static Node Build() =>
        Ui.Piece<RewardProgressMF>(box =>
            Ui.Stack(
                60,
                60,
                Ui.Rays(120).As(out box.glow),
                Ui.Icon("Icons/Chest", 60),
                Ui.Number(out box.numberReward).TextScale(0.65f).On(Spot.BottomRight, -6, 8)
            )
        );
}
