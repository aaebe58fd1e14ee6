namespace kwb.UI;

/// <summary>An amount of wood that flies to the top bar's counter.</summary>
public sealed class WoodLoanFlight : Component
{
    public Label txt_wood_loaning = null!;
    public Node from_anim = null!,
        end_anim = null!;

    public static Node Build(out WoodLoanFlight built, TopUI bar, float startBelowTop) =>
        Ui.Piece(
            out built,
            flight =>
            {
                flight.end_anim = bar.txt_wood.Node;
                return Ui.Layer(
                    flight.from_anim = Ui.Blank("From").On(Spot.Top, 0, -startBelowTop),
                    Ui.Number(out flight.txt_wood_loaning).Tinted(Tone.Gold).At(Spot.Centre).Hidden()
                );
            }
        );

    // Nothing in the game calls what follows.

    private const float FlightTime = 0.8f;

    /// <param name="dip">Lowers the number by a share of the height that it climbs, by seconds of flight.</param>
    /// <param name="linger">Seconds that it stays after arriving.</param>
    public void Fly(int wood, Curve? dip, float linger)
    {
        var number = txt_wood_loaning.Node;
        var (from, to) = (from_anim.Position, end_anim.Position);
        var climb = MathF.Abs(to.Y - from.Y) + 2;
        txt_wood_loaning.Text = $"{wood}";
        number.Position = from;
        number
            .MoveAlong(
                t => Vector2.Lerp(from, to, Ease.InQuad.At(t)) - Vector2.UnitY * (dip?.At(t * FlightTime) ?? 0) * climb,
                FlightTime
            )
            .Delayed(0.1f)
            .OnStart(number.Show)
            .OnComplete(() => Alarm.After(linger, number.Hide, owner: number));
    }
}
