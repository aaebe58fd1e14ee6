/*
 * Shows one result of a roll and, for a skill, also hands it over. A card is built once with its
 * stars and filled by StatGold or SetStatSkill, which both draw through Present. Only SetStatSkill
 * grants what it shows; StatGold leaves the gold to its caller. GrantGold and GrantReward are
 * static and need no card, just a component to send the notification from.
 */
namespace kwb.UI;

/// <summary>A roll's result card. Filling it grants the skill that it shows.</summary>
public sealed class StatSkill : Component
{
    private const int PurseGold = 50;
    /// <summary>
    /// A share of full health, not of what is missing: 200 at most heals 60.
    /// </summary>
    private const float MealShare = 0.3f;

    /// <summary>The star that stands alone on a card without levels.</summary>
    private const int MiddleStar = 2;

    public Image BG = null!,
        icon = null!;
    public Label name = null!,
        decription = null!;
    public List<Image> stars = [];

    /// <summary>The numbers of the backgrounds.</summary>
    private enum Ground
    {
        /// <summary>
        /// The values are part of the sprite names, BGStat/1 to BGStat/4, so the order must not
        /// change.
        /// </summary>
        Active = 1,
        Evolution,
        Passive,
        Reward,
    }

    public static Node Build() =>
        Ui.Piece<StatSkill>(card =>
        {
            // One star for each level a skill can reach.
            for (var i = 0; i < SkillDraw.TopLevel; i++)
                card.stars.Add(Ui.Icon("BGStat/star", 44).Require<Image>());
            return Ui.Picture("BGStat/1")
                .As(out card.BG)
                .With(
                    Ui.Icon(out card.icon, size: 148).On(Spot.Left, 108),
                    Ui.Column(
                            Ui.Row([
                                    Ui.Heading(out card.name).Left().Size(450, 64),
                                    .. card.stars.Select(star => star.Node),
                                ])
                                .Gap(2)
                                .Align(Spot.Left),
                            Ui.Small(out card.decription).Left()
                        )
                        .Gap(0)
                        .Align(Spot.Left)
                        .Size(690, 172)
                        .At(Spot.TopLeft, 228, -8)
                );
        });

    public static void GrantGold(Component sender, int amount)
    {
        Battlefield.Hero.playerGold.GainGold(amount);
        // Sent after the gain, so that a listener reading the purse finds the new amount.
        sender.PostNotification(GoldPickup.GoldPickupEvent);
    }

    /// <summary>What the hero gets in place of a skill, once none is left to offer.</summary>
    public static void GrantReward(Component sender, int rewardId)
    {
        // An id that is neither gold nor healing grants nothing.
        var hero = Battlefield.Hero;
        if (rewardId == RewardSkill.Gold)
            GrantGold(sender, PurseGold);
        else if (rewardId == RewardSkill.Healing)
            hero.HealWithPopup(hero.playerHealth.maxHP * MealShare, hero.Position);
    }

    public void StatGold(int idGold, int GoldReward)
    {
        Present(
            Ground.Reward,
            GoldRollUI.PackSprite(idGold),
            LOCHelper.GetLOCText("INGAME_GOLD_REWARD"),
            LOCHelper.Format("INGAME_GOLD_AMOUNT", GoldReward)
        );
        // Gold has no level; SetStatSkill sets each star again if the card is reused.
        stars.ForEach(star => star.Node.Hide());
    }

    public void SetStatSkill(SkillData skill)
    {
        // Must come first: the text and stars below read currentLevel and should show it as it is
        // after the take.
        SkillGenerator.Instance.Take(skill);
        var ground = skill switch
        {
            ActiveSkill => Ground.Active,
            PassiveEffects => Ground.Passive,
            RewardSkill => Ground.Reward,
            _ => Ground.Evolution,
        };
        Present(
            ground,
            skill.GetSprite(),
            skill is EvoSkill
                ? LOCHelper.Format("INGAME_SKILL_EVOLVED", TableTexts.NameOf(skill))
                : TableTexts.NameOf(skill),
            skill.CardEffect(skill.currentLevel)
        );
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].Sprite = Art.Get(skill is EvoSkill ? "BGStat/star_red" : "BGStat/star");
            // Level 3 shows stars 0, 1 and 2, while an evolution or a reward shows star 2 alone.
            stars[i].Node.SetActive(skill is EvoSkill or RewardSkill ? i == MiddleStar : i < skill.currentLevel);
        }
    }

    private void Present(Ground ground, Sprite? picture, string title, string text)
    {
        // Reveal leaves the card at scale zero, so it pops up only once it is filled.
        Node.ScaleTo(1, 0.2f).InRealTime();
        (BG.Sprite, icon.Sprite, name.Text, decription.Text) = (Art.Get($"BGStat/{(int)ground}"), picture, title, text);
    }
}
