namespace kwb.UI;

/// <summary>A floating banner that counts the hero's combat power up or down to its new value, and then goes.</summary>
public sealed class EffectLevelUp : Component
{
    /// <summary>Canvas units from a popup's title up to its middle, and from there to the window's edge.</summary>
    private const float Lift = 67,
        Margin = 110;

    /// <summary>Canvas units from the top of a page's title down to its middle.</summary>
    private const float Drop = 64;

    public Animator vfxAnimator = null!;
    public Label combatPowerText = null!,
        textUp = null!;
    public Node arrowUp = null!,
        arrowDown = null!;

    /// <param name="combatPower">The old value.</param>
    /// <param name="addonValue">The size of the change.</param>
    public void SetData(int combatPower, int addonValue, bool isUp)
    {
        var sign = isUp ? 1 : -1;
        ShowMoved(0);
        arrowUp.SetActive(isUp);
        arrowDown.SetActive(!isUp);
        textUp.Color = Color.Hex(isUp ? 0x00ff00 : 0xff0000);
        vfxAnimator.Restart("On");

        Tween
            .Sequence(Node)
            .Pause(1)
            .Then(Tween.Value(0f, addonValue, 0.5f, counted => ShowMoved(Maths.Floor(counted * sign))))
            .Then(() =>
            {
                ShowMoved(sign * addonValue);
                textUp.Hide();
            })
            .Then(combatPowerText.Node.ScaleTo(1.3f, 0.3f))
            .Then(combatPowerText.Node.ScaleTo(1, 0.3f))
            .Then(() => vfxAnimator.Restart("Off"))
            .Pause(3)
            .OnComplete(Node.Destroy);

        void ShowMoved(int change) =>
            (combatPowerText.Text, textUp.Text) = ($"{combatPower + change}", $"{addonValue - Math.Abs(change)}");
    }

    /// <summary>
    /// It comes unasked, over whatever is open, and hides nothing that may just have changed: it hangs above a popup's title,
    /// and over a page's, which has the top bar above it.
    /// </summary>
    protected override void OnFirstFrame()
    {
        var titles = Canvas
            .Visible()
            .OfType<Covered>()
            .Where(piece => piece is { IsCovered: false, Node.Name: "Ribbon" });
        if (titles.MaxBy(title => title.Box.ScreenBounds.Max.Y) is not { Box.ScreenBounds: var title })
            return;
        var layer = Node.Parent!.Box();
        var place = layer.ScreenToLocal(new Vector2(title.Center.X, title.Max.Y));
        place.Y += place.Y + Lift < layer.Rect.Max.Y - Margin ? Lift : -Drop;
        if (place.Y > Node.LocalPosition.Y)
            Node.LocalPosition = place;
    }

    public static Node Build() =>
        Ui.Piece<EffectLevelUp>(effect =>
            Ui.Surface("Banner", "Ui/Pill", Theme.Dusk)
                .Size(540, 110)
                .With(
                    Ui.Row(
                            Ui.Number("COMBAT_POWER_TITLE"),
                            Ui.Title(out effect.combatPowerText).TextScale(0.8f),
                            effect.arrowUp = Ui.Icon("Icons/ArrowUp", 64),
                            effect.arrowDown = Ui.Icon("Icons/ArrowDown", 64),
                            Ui.Number(out effect.textUp)
                        )
                        .Gap(20)
                )
                .With(
                    new Animator
                    {
                        Clips = new(
                            new Clip("On", 0.25f).Scale("", 0, 1.1f, 1),
                            new Clip("Off", 0.25f).Scale("", 1, 1.1f, 0)
                        ),
                    },
                    out effect.vfxAnimator
                )
        );
}
