/*
 * Shows the hero's skills in a fight and the screens of the chests that give them. Fight serves
 * the three skill samples and Spin the two skill chest ones, which differ in the number of picks
 * and in how long the roll runs. The remaining samples open their own chest, popup or panel,
 * nearly all in a quiet night.
 */
namespace Duskmere.Playtest;

/// <summary>The hero's skills at work, and the chests' screens.</summary>
internal static class SkillSamples
{
    /// <summary>
    /// The offsets are counted from SkillId.Horseshoe by Ids, so 0 is Horseshoe itself and 1 the id
    /// after it.
    /// </summary>
    [Sample("Skills/Actives")]
    private static void Actives(DrivenGame game) => Fight(game, [.. Ids(0, 1, 2, 3, 4, 6, 7, 10, 26, 28, 29)]);

    [Sample("Skills/Evolutions")]
    private static void Evolutions(DrivenGame game) => Fight(game, [.. Ids(11, 12, 13, 14, 15, 16, 17, 20)]);

    [Sample("Skills/LateEvolutions")]
    private static void LateEvolutions(DrivenGame game) => Fight(game, [.. Ids(19, 21, 25, 27, 30, 32)]);

    [Sample("Skills/Chests")]
    private static void Chests(DrivenGame game)
    {
        game.StartBattle();
        ObjectPooler.SharedInstance.Spawn(nameof(SkillChest), game.Hero.Position + new Vector2(60, 5));
        Templates.Get("Map/GoldChest").Copy(game.Hero.Position + new Vector2(6, -6));
        game.StandOnWoodPile(120);
        // The hero is moved only after both chests are placed, since their places are reckoned
        // from the hero's.
        game.Hero.Position -= new Vector2(2, 0);
    }

    [Sample("Skills/GoldRoll")]
    private static void GoldRoll(DrivenGame game)
    {
        game.StartQuietNight();
        game.OpenGoldChest();
    }

    [Sample("Skills/GoldCards")]
    private static void GoldCards(DrivenGame game)
    {
        // Goes on from the opened chest; the tap and the long run carry it past the roll to the
        // cards.
        GoldRoll(game);
        game.Tap("nextBtn");
        game.RunFor(25);
    }

    /// <summary>
    /// Stops 7.5 seconds after the tap, while SkillCards below lets 18 pass.
    /// </summary>
    [Sample("Skills/SkillRoll")]
    private static void SkillRoll(DrivenGame game) => Spin(game, picks: 3, seconds: 7.5f);

    [Sample("Skills/SkillCards")]
    private static void SkillCards(DrivenGame game) => Spin(game, picks: 5, seconds: 18);

    [Sample("Skills/PlatinumChest")]
    private static void PlatinumChest(DrivenGame game)
    {
        game.StartQuietNight();
        var panel = UIUtils
            .SharedInstance.above_header_transform.AddChild(ChestPowerUpResultUI.Build())
            .Require<ChestPowerUpResultUI>();
        // Fills the panel before the tap on btn_open, which would otherwise open a chest with no
        // contents set.
        panel.Setup(null, [2, 1, 0], [new BaseRewardData { value = 500 }]);
        game.RunFor(0.2f);
        game.Tap("btn_open");
    }

    [Sample("Skills/PlatinumPopup")]
    private static void PlatinumPopup(DrivenGame game)
    {
        game.StartQuietNight();
        UIUtils.SharedInstance.ShowPopup<PowerUpPlatiumPopup>();
    }

    [Sample("Skills/Detail")]
    private static void Detail(DrivenGame game)
    {
        game.StartQuietNight();
        game.RunFor(4);
        // The panel is added straight to the HUD's node, 400 off its centre, and shows the tower
        // skill that FindActive returns for RocketTower.
        game.Battle.hud.Node.AddChild(ShowSkillInfoUI.Build().At(Spot.Centre, 0, 400))
            .Require<ShowSkillInfoUI>()
            .SetData(BuildingHelper.FindActive(BuildingSkillId.RocketTower)!, null);
    }

    private static IEnumerable<int> Ids(params int[] offsets) => offsets.Select(offset => SkillId.Horseshoe + offset);

    /// <summary>
    /// The three skills are given before the chest is opened, so it opens for a hero who already
    /// holds them. The tap on nextBtn starts the stretch that seconds measures.
    /// </summary>
    private static void Spin(DrivenGame game, int picks, float seconds)
    {
        game.StartQuietNight();
        game.GiveSkill(SkillId.Horseshoe, level: 5);
        game.GiveSkill(SkillId.LootPassive, level: 3);
        game.GiveSkill(SkillId.BlackHawk, level: 4);
        game.OpenSkillChest(picks);
        game.Tap("nextBtn");
        game.RunFor(seconds);
    }

    private static void Fight(DrivenGame game, List<int> skills)
    {
        game.StartQuietNight();
        game.Hero.Position = new Vector2(0, 22);
        game.RunFor(4);
        // Six enemies form a ring 11 units out, one every 60 degrees. Their agents are off and
        // their health is 100,000, so the ring holds while the skills work.
        for (var i = 0; i < 6; i++)
            game.SpawnEnemy(game.Hero.Position + Maths.Direction(60 * i) * 11, hp: 100_000).agent!.Enabled = false;
        // Given last, when the ring stands, so the skills have targets from their first moment.
        skills.ForEach(id => game.GiveSkill(id));
        game.RunFor(0.5f);
    }
}
