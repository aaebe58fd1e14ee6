namespace kwb.UI;

/// <summary>The card of a menu entry: the skill's name, its price, and what its next level does.</summary>
public sealed class PowerupDescription : DataUIBinding<SkillData>
{
    /// <summary>Small enough to leave room for its tail between the cards round it.</summary>
    private static readonly Vector2 DescriptionSize = new(292, 204);

    public Image icon = null!,
        panelImg = null!,
        blackPanel = null!;
    public Label nameText = null!,
        descriptionText = null!,
        priceText = null!;
    public Node bestSkillImg = null!,
        detailDescription = null!,
        tail = null!;

    /// <summary>Marks of the hero's skills, which a building's card does without.</summary>
    public Node? redStar,
        starPanel,
        starFx,
        evoCoresponse;

    /// <summary>It shows one of the hero's skills, whose record has its own texts.</summary>
    public bool isHeroSkill;

    public Node Compose(Node picture, params ReadOnlySpan<Node?> buttons)
    {
        detailDescription = Ui.Card(Ui.Small(out descriptionText).Light().Tall())
            .Tinted(Theme.Dusk)
            .Pad(new Padding(14, 8, 14, 16))
            .Size(DescriptionSize.X, DescriptionSize.Y)
            .With(tail = Ui.Picture("Ui/Tail").Tinted(Theme.Dusk).On(Spot.Centre))
            .Set<Box>(box => box.Fit = default)
            .At(Spot.Centre)
            .Clickable(out var fold, "Description");
        fold.TakesFocus = false;
        fold.Clicked.Wire(OnClicked);
        return Ui.Blank("Card")
            .Fill()
            .With(new Image { Sprite = Art.Get("PopupSkill/Active"), BlocksPointer = true }, out panelImg)
            .With(this)
            .With(
                picture.At(Spot.TopLeft, 12, -18),
                Ui.Heading(out nameText)
                    .TextScale(0.64f)
                    .Wrapped()
                    .Set<Label>(name => name.Style = name.Style with { MinSize = 24 })
                    .Set<Box>(box => box.Fit = default)
                    .Fill(new Padding(114, 14, 18, 118)),
                Ui.Row(buttons).At(Spot.Bottom, 0, 16),
                bestSkillImg = Ui.Icon("Icons/Star", 64).On(Spot.TopRight, -12, -12).Hidden(),
                Ui.Surface("Veil", "Ui/Plate", Color.Clear).As(out blackPanel).Fill().Hidden(),
                detailDescription
            );
    }

    public void UpdateData(SkillData skill) => data = skill;

    public override void Refresh()
    {
        if (data is not { id: not 0 } skill)
            return;
        blackPanel.Hide();
        starFx?.Hide();
        evoCoresponse?.Hide();
        icon.Sprite = skill.GetSprite();
        panelImg.Sprite = Art.Get($"PopupSkill/{skill.powerupType}");
        detailDescription.Show();
        if (isHeroSkill)
        {
            nameText.Text = TableTexts.NameOf(skill);
            descriptionText.Text = skill.CardEffect(skill.currentLevel + 1);
            return;
        }
        LOCHelper.SetLOCTextAndFontByKey(nameText, KeyOf(skill));
        ForceUpdaeDescription(skill.currentLevel);

        if (skill.powerupType is PowerupType.Evo or PowerupType.RewardSkill)
        {
            starPanel?.Hide();
            redStar?.Hide();
        }
        else if (BuildingConfigs.ShareInstance.isMainBase)
        {
            LOCHelper.SetLOCTextAndFontByKey(nameText, "INGAME_BUILD_MAIN_HOUSE_NAME");
            LOCHelper.SetLOCTextAndFontByKey(descriptionText, "INGAME_BUILD_MAIN_HOUSE_DES");
        }
    }

    /// <param name="_lvl">The building's level. The text is the next one's, or the last one's once there is no other.</param>
    public void ForceUpdaeDescription(int _lvl)
    {
        if (data is not null)
            LOCHelper.SetTextAndLOCFont(
                descriptionText,
                LevelText.Of(data, _lvl + 1, Node.GetInParents<PowerupMenu>()?.buildingBase)
            );
    }

    /// <summary>Puts the description beside the card, with its tail pointing back at it.</summary>
    public void PlaceDescription(Vector2 offset)
    {
        detailDescription.Box().Offset = offset;
        var back =
            MathF.Abs(offset.X) > MathF.Abs(offset.Y)
                ? new Vector2(-MathF.Sign(offset.X), 0)
                : new Vector2(0, -MathF.Sign(offset.Y));
        tail.Turned(back.Angle + 90).Box().Offset = back * (DescriptionSize / 2 + new Vector2(11));
    }

    public void ActiveDetailDescription(bool active) => detailDescription.SetActive(active);

    public void OnClicked() => ActiveDetailDescription(!detailDescription.ActiveSelf);

    public void SetPriceValue(int priceValue, Color color) =>
        (priceText.Text, priceText.Color) = (BuildingUpgradeZone.PriceText(priceValue), color);

    // Binding has drawn it already, and a redraw would open every description at once.
    protected override void OnFirstFrame() { }

    /// <summary>The key of a building kind's name.</summary>
    public static string KeyOf(SkillData skill) => "INGAME_BUILD_" + skill.name.ToUpperInvariant().Replace(' ', '_');
}
