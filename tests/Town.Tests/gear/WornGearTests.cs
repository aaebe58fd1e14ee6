/*
 * Checks gear from the server's profile through to the battle: which runes act, what they do to
 * figures and prices, and what survives a reload. Equip sets up players who do not exist yet and
 * so comes before the battle is started; a player already in the game is changed with EditPlayer,
 * then ReloadProfile, then NextBattle. Reload opens the same battle again, while NextBattle moves
 * on to another. Describe gathers the figures that are compared between battles.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>Gear that the server's profile equips.</summary>
public sealed class WornGearTests : DrivenGame
{
    /// <summary>The talent that cheats death once.</summary>
    private const int Zealot = 24;

    [Theory]
    [InlineData(Rarity.Normal, "")]
    [InlineData(Rarity.Better, "01")]
    [InlineData(Rarity.Excellent_2, "012")]
    [InlineData(Rarity.Legend, "0134")]
    public void RarityDecidesTheTiersThatAct(Rarity rarity, string tiers)
    {
        Equip(rarity, GearId.WindrunnerBoots);
        StartEmptyTown();
        // A rune's name ends in its tier, so "0134" says that a legendary piece has every tier but
        // 2 at work.
        Assert.Equal(tiers, string.Concat(Scene.FindAll<Rune>().Select(rune => rune.runeName[^1])));
    }

    [Fact]
    public void GearChangesItsBattleAndLeavesNothingForTheNext()
    {
        StartEmptyTown();
        var bare = Describe();
        Server.EditPlayer(player =>
            Wear(player, Rarity.Legend, [GunId.Shotgun, GearId.AcornLocket, GearId.WardenPlate])
        );
        ReloadProfile();
        var shotgun = Loadout.GunSelection = GameDataManager.weaponDatas.weapons.Find(gun => gun.id == GunId.Shotgun)!;
        // Read from the shared weapon data before any battle; the last assert checks that the
        // runes changed only the battle's own copy.
        var rest = shotgun.cooldown[0];

        NextBattle();
        var geared = Describe();
        Assert.Equal(rest - 0.1f, Hero.gun.gunData.cooldown[0], 0.001f);
        // Prices are whole numbers and the tenth is rounded down: 25 would become 23.
        Assert.Equal(bare.Tower - bare.Tower / 10, geared.Tower);
        Assert.Equal(bare.House - bare.House / 10, geared.House);
        // The flat bonuses are added before the percentage: an attack of 10 would become 50 and
        // then 57.5.
        Assert.Equal((bare.Attack + 25 + 15) * 1.15f, geared.Attack, 0.01f);
        Assert.Equal(bare.Health + 450, geared.Health, 1f);

        // As in a mode whose lobby does not make the stats afresh.
        Loadout.stats = Hero.stats;
        // The stats already carry the gear's bonuses here, so adding them a second time would show
        // as a higher attack.
        NextBattle();
        Assert.Equal(geared.Attack, Describe().Attack, 0.01f);
        Assert.Equal(geared.House, Describe().House);

        Server.EditPlayer(player => player.Inventory.Slots.Clear());
        ReloadProfile();
        NextBattle();
        // Inactive runes are searched as well, so one that is merely switched off also fails the
        // test.
        Assert.Empty(Scene.FindAll<Rune>(includeInactive: true));
        Assert.Equal(bare, Describe());
        Assert.Equal(rest, shotgun.cooldown[0]);
    }

    [Theory]
    [InlineData(1110000, 2110000, 2120000, 2130003, 2140002, 2150000)]
    [InlineData(1110001, 2110001, 2120002, 2130004, 2140004, 2150004)]
    [InlineData(1110002, 2110003, 2120003, 2130005)]
    [InlineData(1110003, 2110002)]
    [InlineData(1110004)]
    [InlineData(1110009)]
    [InlineData(1110010)]
    public void ALegendarySetFightsANightAndEveryTierHasItsText(params int[] items)
    {
        Equip(Rarity.Legend, items);
        StartBattle(SecondStage, Row(1, count: 12), Row(2));
        // The first item of each row is the gun, and every legendary piece has five runes: six
        // pieces make 30.
        Assert.Equal(
            (items[0], 5 * items.Length),
            (Hero.gun.gunData.id, Scene.FindAll<Rune>(includeInactive: true).Count)
        );
        // Covers every basic item and not just those worn in this row.
        Assert.All(
            EquipmentDataHelper.listBasicItems.SelectMany(item => item.equipmentEffectDescriptions.Append(item.name)),
            key => Assert.True(LOCHelper.Has(key), key)
        );
        StartNight();
        PlayUntil(() => Enemies.Count > 0);
        // Put right on top of an enemy, so that the fight begins at once.
        Hero.Position = Enemies[0].Position;
        PlayUntil(() => IsDay);
    }

    /// <summary>One blow a night: the guardian's first, the three that towers take for him, and the one that fells him.</summary>
    [Theory]
    [InlineData(GearId.WatchmanCoat, Rarity.Excellent, 1)]
    [InlineData(GearId.BuilderBelt, Rarity.Better, 1)]
    [InlineData(GearId.ThunderGirdle, Rarity.Better, 4)]
    [InlineData(Zealot, Rarity.Normal, 1)]
    public void ARescueIsSpentForTheWholeBattleWhateverLoadsItAgain(int item, Rarity rarity, int rescues)
    {
        // The talent is no item, so it is given as a talent level instead.
        if (item == Zealot)
            Server.EditNewPlayers(player => player.TalentLevel = item);
        else
            Equip(rarity, item);
        StartBattle(SecondStage, [.. Enumerable.Range(1, 7).Select(wave => Row(wave))]);
        BuildPlot<BuildingTower>();
        // Runs once more than there are rescues. With one rescue he survives night 0 and dies in
        // night 1; with four he dies in the fifth night. Seven waves leave room for that.
        for (var night = 0; night <= rescues; night++)
        {
            StartNight();
            Hero.playerHealth.Hurt(-1e9f);
            Assert.Equal(night == rescues, Hero.playerHealth.isDead);
            RunFor(2);
            SkipToDawn();
            // Loading after each blow must not bring a spent rescue back.
            Reload();
        }
    }

    [Fact]
    public void ATechPartServesTheSkillThatACoatBringsFromTheFirstBattleOn()
    {
        const int RazorRim = 2500003;
        var skills = JObject.Parse(Content.ReadText("data/skill.json")!);
        // Of the attacks from the Horseshoe's id upwards only the shield stays, so that the coat
        // has it to bring.
        skills["active_skill"] = new JArray(
            skills["active_skill"]!.Where(row => (int)row["id"]! is < SkillId.Horseshoe or SkillId.CaptainShield)
        );
        Server.SetTable("skill", $"{skills}");
        Server.EditNewPlayers(player =>
        {
            Wear(player, GearId.WatchmanCoat, Rarity.Good);
            // The slot holds the id of the added part, not that of its kind.
            player.TechParts.Worn["attack_1"] = player.TechParts.Add(RazorRim, Rarity.Excellent).Id;
        });
        StartQuietNight();
        var buckler = SkillGenerator.Instance.activeSkills[SkillId.CaptainShield];
        // The source record keeps the plain multiplier, so the battle's data must be 1.3 times as
        // high.
        Assert.Equal(
            1.3f * buckler.SourceRecord!.listDamageMultiplier[0],
            buckler.skillData.listDamageMultiplier[0],
            0.001f
        );
    }

    [Fact]
    public void TheShotsThatAPlateSoftensAreCountedOverTheWholeBattle()
    {
        Equip(Rarity.Better, GearId.WardenPlate);
        StartBattle(SecondStage, [.. Enumerable.Range(1, 4).Select(wave => Row(wave))]);
        List<float> wounds = [];
        for (var night = 0; night < 3; night++)
        {
            StartNight();
            for (var shot = 0; shot < 4; shot++)
            {
                var before = Hero.playerHealth.HP;
                Hero.playerHealth.Hurt(-20);
                wounds.Add(before - Hero.playerHealth.HP);
            }
            SkipToDawn();
            Reload();
        }
        // Twelve shots of 20, four a night. The fifth, first of the second night, costs 8 and not
        // 1 again, because the count goes on through the reload; from the eleventh on the plate
        // softens nothing.
        Assert.Equal([1, 2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 20], wounds.Select(wound => MathF.Round(wound)));
    }

    private void Reload()
    {
        var left = Battle;
        ControlMoveScene.LoadMorning();
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
        RunFor(1);
        // A level-up screen may open after loading and has to be dealt with before the next night.
        PlayUntil(() => !Battle.levelUpUI.isLevelUp);
    }

    private void Wear(Server.Player player, Rarity rarity, int[] items)
    {
        foreach (var item in items)
            Wear(player, item, rarity);
    }

    /// <summary>
    /// Affects only players created later, so it has no effect on a game that has started.
    /// </summary>
    private void Equip(Rarity rarity, params int[] items) =>
        Server.EditNewPlayers(player => Wear(player, rarity, items));

    private (float Attack, float Health, int Tower, int House) Describe() =>
        (Hero.GetOwnerBaseDamage(), Hero.playerHealth.maxHP, Price<BuildingTower>(), Price<BuildingHouse>());

    /// <summary>
    /// Asks the first building of its kind, so the town must have at least one.
    /// </summary>
    private int Price<T>()
        where T : BuildingBase => Level.listBuilding.OfType<T>().First().GetCurrentPrice();

    private void ReloadProfile()
    {
        var before = GameDataManager.LoginData;
        Protocol_Set.Protocol_GetProfile_Request(before.token, GameDataManager.ReloadLoginData);
        // The answer arrives later and replaces the profile object, which is what ends the wait.
        RunUntil(() => GameDataManager.LoginData != before);
    }

    private void NextBattle()
    {
        var old = Battle;
        GameDataManager.Instance.isLoadStageProgress = false;
        ControlMoveScene.MoveToBattle();
        // Until the old battle is destroyed, Hero and Level could still be read from it.
        RunUntil(() => old.IsDestroyed);
        AwaitFirstDay();
    }
}
