namespace kwb.UI;

/// <summary>
/// A town mod, or one of the hero's skills, on a card: its icon in the colour of its rarity or kind, its name and its effect.
/// </summary>
public abstract class TownModCard : Component
{
    public Image iconMod = null!,
        frame = null!,
        rarityChip = null!;
    public Label nameModTxt = null!,
        descriptionModText = null!,
        rarityModTxt = null!;

    /// <summary>The rim that marks the better rarities, and the star of the best.</summary>
    public Image vfx_Image = null!;
    public Node vfx_Star = null!;

    /// <summary>The part of the pop-in after which the card is large enough to be told from others.</summary>
    private const float LegibleAt = 0.25f;

    private static readonly Color BestRim = new(0.9f, 0.3f, 0.3f, 1);

    private Tween? popIn;

    public TownModData data { get; private set; } = null!;

    /// <summary>The card has finished popping in.</summary>
    public bool onSetuped { get; private set; }

    protected Action? OnSelectCallback { get; set; }

    /// <summary>Real seconds.</summary>
    protected abstract float PopTime { get; }

    public static Tone ToneOf(TownModRarity rarity) =>
        rarity switch
        {
            TownModRarity.RARE => Tone.Confirm,
            TownModRarity.SUPER_RARE => Tone.Primary,
            _ => Tone.Epic,
        };

    public void SetDelayShowAndShow(float delayTime)
    {
        popIn?.Cancel();
        onSetuped = false;
        Node.LocalScale = Vector2.Zero;
        vfx_Image.Node.LocalScale = Vector2.One;
        Node.Show();
        foreach (var button in Node.GetAllInChildren<Button>())
            button.AppearsIn(delayTime + LegibleAt * PopTime);
        popIn = Node.ScaleTo(1, PopTime).Delayed(delayTime).Eased(Theme.Pop).InRealTime().OnComplete(OnPoppedIn);
    }

    /// <summary>Makes way for the card that was chosen, or for the next choice. Real seconds.</summary>
    public void Shrink(float seconds, float after)
    {
        popIn?.Cancel();
        popIn = Node.ScaleTo(0, seconds).Delayed(after).InRealTime();
    }

    protected void Display(TownModData mod, Action? onSelect)
    {
        (data, OnSelectCallback) = (mod, onSelect);
        Present(mod.CardName, mod.CardEffect(), mod.CardRarity, mod.GetIconSprite(), ToneOf(mod.rarity));
        vfx_Image.Color = mod.rarity switch
        {
            TownModRarity.RARE => Color.Clear,
            TownModRarity.SUPER_RARE => Color.White,
            _ => BestRim,
        };
        vfx_Star.SetActive(mod.rarity == TownModRarity.SUPER_SUPER_RARE);
    }

    /// <summary>With what the skill's next level brings.</summary>
    protected void Display(SkillData skill, Action onSelect)
    {
        OnSelectCallback = onSelect;
        var isEvolution = skill is EvoSkill;
        Present(
            TableTexts.NameOf(skill),
            skill.CardEffect(skill.currentLevel + 1),
            skill switch
            {
                EvoSkill => LOCHelper.GetLOCText("INGAME_SKILL_EVOLUTION"),
                RewardSkill => LOCHelper.GetLOCText("INGAME_SKILL_GIFT"),
                { currentLevel: 0 } => LOCHelper.GetLOCText("INGAME_SKILL_NEW"),
                _ => LOCHelper.Format("UI_LEVEL_SHORT", skill.currentLevel + 1),
            },
            skill.GetSprite(),
            SkillIcon.ToneOf(skill)
        );
        vfx_Image.Color = isEvolution ? BestRim : Color.Clear;
        vfx_Star.SetActive(isEvolution);
    }

    /// <param name="iconSize">The side of the icon's frame; the texts scale with it.</param>
    /// <param name="aside">What stands to the right of the texts.</param>
    protected Node Face(float iconSize, Node? aside = null)
    {
        var textScale = MathF.Sqrt(iconSize / 200);
        return Ui.Card(
                Ui.Row(
                    Ui.IconFrame(out frame, out iconMod, size: iconSize)
                        .With(
                            Ui.Chip(out rarityModTxt).As(out rarityChip).Pad(10, 0).On(Spot.Bottom, 0, 4).Scaled(0.85f),
                            vfx_Star = Ui.Icon("Icons/Star", 64).On(Spot.TopLeft, 12, -12).Pulsing()
                        ),
                    Ui.Column(
                            Ui.Heading(out nameModTxt).TextScale(textScale).Left(),
                            Ui.Body(out descriptionModText).TextScale(0.9f * textScale).Left()
                        )
                        .Gap(4),
                    aside
                )
            )
            .Pad(new Padding(24, 24, 24, 36))
            .With(Ui.Highlight().As(out vfx_Image));
    }

    private void Present(string name, string effect, string chip, Sprite? picture, Tone tone)
    {
        (nameModTxt.Text, descriptionModText.Text, rarityModTxt.Text) = (name, effect, chip);
        (iconMod.Sprite, frame.Sprite) = (picture, Theme.Frame(tone));
        rarityChip.Color = Theme.ColorOf(tone);
    }

    private void OnPoppedIn()
    {
        onSetuped = true;
        popIn = vfx_Image.Node.ScaleTo(1.04f, 0.12f).PingPong(2).InRealTime();
    }
}
