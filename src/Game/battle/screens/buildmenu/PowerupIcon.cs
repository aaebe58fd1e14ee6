namespace kwb.UI;

/// <summary>A skill's icon. With a card and buttons it is an entry of the building menu.</summary>
public sealed class PowerupIcon : DataUIBinding<SkillData>, IHoverListener
{
    public Image iconImage = null!;
    public Image? iconBg,
        iconAddonType,
        techPartIcon,
        techPartBG;
    public Node? bgAddonType,
        arrowTut,
        arrowTut_2;
    public PowerupDescription? description;
    public Button? techPartBtn,
        btn_ads,
        btn_switch,
        btn_price;

    /// <summary>In the buttons' place, why the building cannot grow.</summary>
    public Label? obstacle;

    /// <summary>Round the chosen card's rim.</summary>
    public Group? rim;

    /// <summary>The menu that this is an entry of, and its place there.</summary>
    public PowerupMenu? menu;
    public int slot;

    public Gadget? gadgetData { get; private set; }

    /// <summary>Whichever of its buttons is on offer.</summary>
    public Button? ShownButton =>
        new[] { btn_price, btn_ads, btn_switch }.FirstOrDefault(button => button?.Node.IsActive == true);

    public static Node Build(PowerupMenu menu, int slot)
    {
        var card = new PowerupDescription();
        var entry = new PowerupIcon
        {
            menu = menu,
            slot = slot,
            description = card,
        };
        var picture = Ui.IconFrame(out entry.iconBg, out entry.iconImage, size: 90)
            .With(
                entry.bgAddonType = Ui.Icon(out entry.iconAddonType, size: 48).On(Spot.TopLeft, 8, -8).Hidden(),
                Ui.IconFrame(out entry.techPartBG, out entry.techPartIcon, size: 52)
                    .On(Spot.BottomRight)
                    .Clickable(out entry.techPartBtn)
                    .Hidden()
            );
        var face = card.Compose(
            picture,
            Ui.PriceButton(out entry.btn_price, out card.priceText, Payment.Wood).Compact(),
            Ui.Button(out entry.btn_ads, "INGAME_BUILD_FOR_VIDEO", "Icons/Video").Compact(),
            Ui.Button(out entry.btn_switch, "INGAME_SWITCH", Tone.Accent).Compact(),
            Ui.Heading(out entry.obstacle)
                .TextScale(0.7f)
                .Wrapped()
                .Set<Box>(box => box.Fit = default)
                .Size(Theme.SmallButtonSize.X, Theme.SmallButtonSize.Y)
        );
        card.icon = entry.iconImage;

        var chosen = Ui.Highlight().Grouped(out entry.rim);
        var node = Ui.Stack(
                312,
                244,
                face,
                chosen,
                entry.arrowTut = Arrow(Spot.Top, 90),
                entry.arrowTut_2 = Arrow(Spot.Centre, 60)
            )
            .Named($"Entry{slot}")
            .With(entry)
            .With(
                new Toggle
                {
                    OnLook = chosen,
                    Group = menu.toggleGroup,
                    Reacts = false,
                    TakesFocus = false,
                },
                out var toggle
            );
        toggle.Activated.Wire(entry.Select);

        // A button buys the card that it is on, whichever was selected before.
        foreach (var button in new[] { entry.btn_price, entry.btn_ads, entry.btn_switch })
        {
            button.Clicked.Wire(entry.Select);
            button.Node.Add<FocusDetector>().Focused.Wire(entry.SelectByFocus);
        }
        entry.btn_price.Clicked.Wire(menu.OnConfirmClicked);
        entry.btn_ads.Clicked.Wire(menu.OnConfirmByAds);
        entry.btn_switch.Clicked.Wire(menu.OnConfirmSwitch);
        return node;
    }

    public override void Refresh()
    {
        if (data is not { } skill)
            return;
        iconImage.Sprite = skill.GetSprite();
        if (description is null)
            return;
        var isGun = skill.id == (SkillGenerator.Instance?.weaponSelected?.id ?? Loadout.GunSelection?.id);
        var gun = EquipmentDataHelper.GetBasicEquipedData(EquipmentEquipSlot.Weapon);
        iconBg?.Sprite = Theme.Frame(isGun ? Theme.ToneOf(gun?.currentRarity ?? Rarity.Normal) : Tone.Primary);
        description.UpdateData(skill);
        ShowTechPart(skill);
        DisableSetArrowTut();
    }

    public void Select() => menu?.SetUIDescription(slot);

    /// <summary>Also by the mouse, so that each card can be read and seen on its plot before one is bought.</summary>
    public void SelectByFocus()
    {
        if (menu?.selectedItem != slot)
            Select();
    }

    /// <summary>The rim says that a key would press this card's button, and is gone while it would not.</summary>
    public void ShowRim() =>
        rim!.FadeTowards(
            ShownButton is not { } button || (Focus.Works(button) && (Focus.Current == button || !Focus.IsShown))
        );

    public void ShowButtons(bool price = false, bool video = false, bool change = false)
    {
        btn_price?.Node.SetActive(price);
        btn_ads?.Node.SetActive(video);
        btn_switch?.Node.SetActive(change);
        obstacle?.Hide();
    }

    public void ShowObstacle(string key)
    {
        ShowButtons();
        obstacle?.Node.Says(key).Show();
    }

    /// <param name="index">The add-on type; below 0 for no badge.</param>
    public void SetupAddonSprite(int index)
    {
        bgAddonType?.SetActive(index >= 0);
        if (index >= 0)
            iconAddonType?.Sprite = LoadResourcesController.Instance.LoadIconTypeBuilding((EquipmentType)index);
    }

    public void DisableSetArrowTut()
    {
        arrowTut?.Hide();
        arrowTut_2?.Hide();
    }

    void IHoverListener.OnPointerEnter(PointerEvent e)
    {
        // A held pointer steers the hero.
        if (!Input.Click.IsHeld)
            SelectByFocus();
    }

    // Binding has drawn it already, and a redraw would undo what the menu has set since.
    protected override void OnFirstFrame() { }

    private static Node Arrow(Vector2 spot, float y) =>
        Ui.Icon("Icons/ArrowDown", 110).On(spot, 0, y - 20).Bobbing(20).Hidden();

    private void ShowTechPart(SkillData skill)
    {
        if (techPartBtn is null || GameDataManager.GadgetEquip is not { } equipped)
            return;
        gadgetData = equipped.Find(part => part.itemRelateSkill?.Contains(skill.id) == true);
        techPartBtn.Node.SetActive(gadgetData is not null);
        if (gadgetData is null)
            return;
        techPartIcon?.Sprite = LoadResourcesController.Instance.LoadIconTechPart(
            $"{gadgetData.itemID}",
            gadgetData.current_rarity
        );
        techPartBG?.Sprite = LoadResourcesController.Instance.LoadIconBackgroundTechPart(gadgetData.current_rarity);
    }

    // Nothing in the game calls what follows.

    public void EnableSetArrowTut() => arrowTut?.Show();

    public void EnableSetArrowTut_2()
    {
        arrowTut?.Hide();
        arrowTut_2?.Show();
    }
}
