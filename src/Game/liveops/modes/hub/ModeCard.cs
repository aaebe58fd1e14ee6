using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>A mode's door in the hub: its picture, what it is about, and the plays that are left.</summary>
public sealed class ModeCard : Component
{
    public const float Width = 980,
        Height = 280;

    public Node badge = null!;
    public Label count = null!;

    /// <summary>Springs the card up as the hub opens.</summary>
    public SuperAnimationUI entrance = null!;

    /// <param name="left">Null while it is not known.</param>
    public void Draw(News news, int? left, int? limit = null)
    {
        badge.Tell(news);
        count.Node.Parent!.SetActive(left is not null);
        count.Text = $"{left}/{limit}";
    }

    /// <param name="mode">Names its picture and its texts.</param>
    /// <param name="place">In the hub, from 0.</param>
    public static Node Build(
        out ModeCard card,
        out Button button,
        string mode,
        string countIcon,
        int place,
        [CallerArgumentExpression(nameof(button))] string field = ""
    )
    {
        var made = card = new();
        var key = $"MODE_{mode.ToUpperInvariant()}";
        made.entrance = new()
        {
            delayTime = 0.05f * place,
            duration = 0.25f,
            SCALE_ANIMATION = true,
            ScaleStart = new(0.85f),
            ScaleEnd = Vector2.One,
            ScaleCurve = Theme.Pop,
        };
        var face = Ui.Picture($"Modes/Card/{mode}")
            .With(
                Ui.Column(Ui.Title(key).TextScale(0.85f).Left(), Ui.Small($"{key}_ABOUT").Light().Left())
                    .Gap(0)
                    .Width(560)
                    .At(Spot.TopLeft, 40, -24),
                Ui.Badge(out made.badge),
                Ui.Pill(out made.count, countIcon, 210).At(Spot.BottomLeft, 56, 26).Hidden()
            );
        return Ui.Stack(Width, Height, face.Clickable(out button, field)).With(made.entrance).With(made);
    }
}
