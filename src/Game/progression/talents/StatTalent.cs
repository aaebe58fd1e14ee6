/*
 * Draws one talent as a button with its picture and effect text, and the way on to the next node.
 * TalentPanel copies the first node for the others and, on a redraw, calls Stand for the place and
 * then SetStat for the content. A tap hands Stat and CardSpot to the panel, which opens the card;
 * nothing is bought here. SetStat has to run before a tap or UpLevel, as both read Stat.
 */
namespace kwb.UI;

/// <summary>One node of the talent ladder.</summary>
public sealed class StatTalent : Component
{
    private const string Active = "Active";
    private static readonly Vector2 GlintTravel = new(200);

    public Button statBtn = null!;
    public Image iconStat = null!;

    /// <summary>Leads to the next node, and is lit by a gold line with a rim.</summary>
    public Node way = null!;
    public Image img_fill = null!,
        rim = null!;
    public Label effectText = null!;

    public Node glint = null!;
    public Vector2 fixedSize = new(150),
        keyEvolveSize = new(250);

    private string nameSprite = "";

    public BonusStat Stat { get; private set; } = null!;

    /// <summary>At the height of its own words, its card keeps off those of the nodes above and below.</summary>
    public Vector2 CardSpot => Node.Box().Offset + new Vector2(0, effectText.Box.Offset.Y);

    /// <summary>The part of the way on that is lit.</summary>
    [Transient]
    public float Lit
    {
        // The panel passes its lit count - 1 - index, so values outside 0 to 1 do arrive: at 2.5
        // lit, the first three nodes get 1.5, 0.5 and -0.5, and the second way is half lit.
        set => img_fill.Fill = rim.Fill = value;
    }

    public void SetStat(BonusStat stat, bool active)
    {
        var look = TalentLook.Of(stat.statType);
        (Stat, nameSprite) = (stat, look.Icon);
        SetSprites(look.Background, active ? Active : "");
        statBtn.Box.Size = look.IsKey ? keyEvolveSize : fixedSize;
        // Follows the button's size, so that is set first: by default a key talent's icon is 125
        // wide, another's 93.
        iconStat.Box.Size = statBtn.Box.Size * (look.IsKey ? 0.5f : 0.62f);
        (effectText.Text, effectText.Alpha) = (look.Effect(stat.bonusValue), active ? 1 : 0.5f);
    }

    /// <summary>Takes its place on the ladder, with the way on to the next node.</summary>
    public void Stand(RoadPlace place, bool isLast)
    {
        Node.Box().Offset = TalentPanel.SpotOf(place);
        way.SetActive(!isLast);
        // At a turn the way stands upright, 290 long, to reach the next line. Elsewhere it is 940
        // long and laid on its side, with the sign of Onwards choosing the direction.
        way.Height(place.IsTurn ? TalentPanel.Step : TalentPanel.Pitch).Turned(place.IsTurn ? 0 : -90 * place.Onwards);
        // Over the way, where that leads on beside the node.
        effectText.Box.Offset = effectText.Box.Offset with
        {
            Y = place.Columns > 1 ? 56 : 0,
        };
    }

    public void ClickStat() => Node.GetInParents<TalentPanel>()!.ShowPopupTalent(CardSpot.X, CardSpot.Y, Stat);

    public void UpLevel()
    {
        SetSprites(TalentLook.Of(Stat.statType).Background, Active);
        EffectFlash();
    }

    public void EffectFlash()
    {
        glint.Show();
        // Starts from the far corner each time, so a repeated flash crosses the whole button
        // again, from -200 to 200 on both axes.
        glint.LocalPosition = -GlintTravel;
        Tween
            .Sequence(Node)
            .Then(glint.MoveLocalTo(GlintTravel, 0.2f))
            .Then(glint.Hide)
            .Then(statBtn.Node.ScaleTo(0.9f, 0.01f))
            .Then(statBtn.Node.ScaleTo(1, 0.01f));
    }

    protected override void OnFirstFrame() => statBtn.AddListener(ClickStat);

    /// <summary>
    /// The suffix is added to both names, so a bought Atk talent loads BGActive and StrengthActive.
    /// nameSprite must already be set, which SetStat does just before its call.
    /// </summary>
    private void SetSprites(string background, string suffix)
    {
        statBtn.Image!.Sprite = LoadResourcesController.Instance.LoadTalentBackground(background + suffix);
        iconStat.Sprite = LoadResourcesController.Instance.LoadTalentBackground(nameSprite + suffix);
    }

    /// <summary>
    /// BtnPopupTalent has to sit on the same node as statBtn, because the panel looks it up there
    /// when it opens a card.
    /// </summary>
    public static Node Build() =>
        Ui.Piece<StatTalent>(node =>
            Ui.Stack(
                0,
                0,
                node.way = Ui.Blank("Way")
                    .With(new Image { Color = Theme.Night })
                    .Size(44, TalentPanel.Step)
                    .At(Spot.Bottom)
                    .With(
                        Ui.Blank("Rim")
                            .With(
                                new Image { Color = Theme.ColorOf(Tone.Accent), FillFrom = FillFrom.Bottom },
                                out node.rim
                            )
                            .Fill(),
                        Ui.Surface("Link", "Ui/BarFill", Theme.ColorOf(Tone.Gold))
                            .As(out node.img_fill)
                            .Set<Image>(line => line.FillFrom = FillFrom.Bottom)
                            .Fill(new Padding(8, 0))
                    ),
                Ui.Icon("Talent/BG", 150)
                    .With(Ui.Icon(out node.iconStat))
                    .With(new BtnPopupTalent())
                    .Clickable(out node.statBtn),
                node.glint = Ui.Glow(220).Hidden(),
                Ui.Number(out node.effectText).Left().Size(620, 70).At(Spot.Left, 160)
            )
        );
}
