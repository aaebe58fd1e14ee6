namespace Duskmere.Testing;

// Shortcuts into a real battle. They set a scene up; a bot that is to prove the game playable uses the controls instead.
public partial class DrivenGame
{
    /// <summary>The first stage that starts with a main base.</summary>
    public const int SecondStage = StageIds.First + 1;
    public const int Gloomling = 1210000;

    /// <summary>Off, <see cref="StartBattle"/> drops each morning's choice, whose random mod would change what a test measures.</summary>
    public bool OffersDailyTownMod { get; set; }

    public GameController Battle => GameController.instance;
    public LevelManager Level => LevelManager.Current;

    // Both are false while a battle loads.
    public bool IsNight => Battlefield.IsNight;
    public bool IsDay => LevelManager.Current is { nightMode: false };
    public TitleScreenController Lobby => TitleScreenController.Instance;
    public PlayerController Hero => Battle.hero;

    /// <summary>The first day has begun, and nothing covers it any more.</summary>
    public static bool IsTownOpen =>
        Scene.Sole<GameController>()?.CurrentState is CombatState
        && LevelManager.Current.currentWave > 0
        && TitleScreenController.Instance is { IsOpening: false, cloudPanel.active: false };

    public List<AIComponent> Enemies => Scene.FindAll<AIComponent>();

    /// <summary>One spawn row: a batch of mobs from the first zone, as soon as the night allows.</summary>
    public static WaveSpawn Row(int wave, int count = 1, int mob = Gloomling, int wood = 100, float delay = 0) =>
        new()
        {
            wave = wave,
            mobID = mob,
            hp = 30,
            damage = 20,
            totalSpawn = count,
            limitSpawn = count,
            intervalTime = 1,
            delaySpawnTime = delay,
            expDrop = wood,
        };

    /// <summary>Boots into the first day of a stage, as a player who is past all tutorials.</summary>
    /// <param name="stageId">The stage, which is also the furthest that the player has reached.</param>
    /// <param name="waves">Replaces the stage's rows, on the server too. Enemies are then as strong as their row says.</param>
    public void StartBattle(int stageId = SecondStage, params WaveSpawn[] waves)
    {
        if (waves.Length > 0)
        {
            var table = WireJson.Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!;
            table.listStages.Find(stage => stage.stageID == stageId)!.listDataSpawn = [.. waves];
            Server.SetTable("leveldata_townmod", WireJson.Write(table));

            var stages = WireJson.Read<Stages>(Content.ReadText("data/stage.json")!)!;
            stages.listStages.ForEach(stage => stage.stageStatsmultiplier = stage.stageAtkMultiplier = 1);
            Server.SetTable("stage", WireJson.Write(stages));
        }
        Server.EditNewPlayers(player => PlaceAt(player, stageId));
        PlayerDataPrefabs.NumberTutBattle = 999;
        MarkRookieGiftsSeen();
        MarkSkillsAnnounced();
        Prefs.Player.SetInt(IAPInGameOffer.SeenKey, 1);
        Boot();
        AwaitFirstDay();
        if (!OffersDailyTownMod)
            Level.on_start_daily_mode_action.Remove(Battle.levelUpUI.DayMode);
    }

    /// <summary>Boots into a night whose own enemies never come: an empty field for <see cref="SpawnEnemy"/>.</summary>
    public void StartQuietNight(int stageId = SecondStage)
    {
        StartBattle(stageId, Row(1, delay: 9999), Row(2));
        Battle.disableCrateSpawn = true;
        StartNight();
    }

    /// <summary>Puts a gun in the hero's hands; an evolved one comes the way a chest grants it.</summary>
    public void EquipGun(int id)
    {
        if (GunId.IsEvolved(id))
            GameDataManager.skill.evoSkillsDict[id].Apply(Hero.Node);
        else
            Hero.gun.LoadGun(
                WireJson.Read<Weapons>(Content.ReadText("data/weapon.json")!)!.weapons.Find(gun => gun.id == id)!,
                Hero
            );
    }

    /// <summary>Plays until a battle that is loading has opened its first day.</summary>
    public void AwaitFirstDay()
    {
        RunUntil(() => IsTownOpen, 60);
        RunFrames(2);
    }

    /// <summary>Does what the start button does.</summary>
    public void StartNight()
    {
        Battle.onStartWave();
        RunUntil(() => Level.nightMode);
    }

    /// <summary>Spawns a mob, elite or boss as a wave would.</summary>
    public AIComponent SpawnEnemy(Vector2 at, int id = Gloomling, float hp = 100, float damage = 20)
    {
        AIPooling.SharedInstance.AddAIsToPoolByWave([RowOf(id)], _ => { });
        return MapInitializer.instance.hordeSpawner.Spawn(id, hp, damage, at)
            ?? throw new InvalidOperationException(
                $"No enemy {id} came. Has it a row, and a line in MobLooks or BossLooks?"
            );

        static WaveSpawn RowOf(int id)
        {
            var row = Row(1, mob: id);
            row.eliteID = row.bossID = id;
            return row;
        }
    }

    /// <summary>
    /// An enemy that stays where it is put. Even with no damage each of its blows takes 1, so what stands beside it for
    /// minutes has to be invincible.
    /// </summary>
    public AIComponent SpawnDummy(Vector2 at, float hp = 100_000, float damage = 20)
    {
        var enemy = SpawnEnemy(at, hp: hp, damage: damage);
        enemy.agent!.Enabled = false;
        return enemy;
    }

    /// <summary>The health that an enemy is short of.</summary>
    public static float Lost(AIComponent enemy) => enemy.enemyHealth.maxHP - enemy.enemyHealth.HP;

    /// <summary>Ends the night as won, whatever is left of it, and plays to the morning.</summary>
    public void SkipToDawn()
    {
        Level.EndCurrentWave();
        PlayUntil(() => !Level.nightMode);
    }

    /// <summary>Raises a building on the first free plot of its kind, unpaid, the way a saved battle restores one.</summary>
    /// <param name="skillId">One of <see cref="BuildingSkillId"/>; by default an arrow tower or a machete dojo.</param>
    public T BuildPlot<T>(int level = 1, int? skillId = null)
        where T : BuildingBase
    {
        var plot = Level.listBuilding.OfType<T>().First(building => building.current_buildding_level == 0);
        plot.Show();
        plot.LoadData(
            level,
            skillId
                ?? plot.buildingType switch
                {
                    BUILDING_TYPE.TOWER => BuildingSkillId.ArrowTower,
                    BUILDING_TYPE.DOJO => BuildingSkillId.MacheteDojo,
                    BUILDING_TYPE.HOUSE => BuildingSkillId.House,
                    BUILDING_TYPE.WALL => BuildingSkillId.Wall,
                    _ => BuildingSkillId.ResearchDamage,
                }
        );
        plot.ActiveUpgradeZone(!Level.nightMode);
        return plot;
    }

    /// <summary>Plays on, answering the popups that would hold the battle up, until the condition holds.</summary>
    public void PlayUntil(Func<bool> condition, float withinSeconds = 120) =>
        RunUntil(
            () =>
            {
                if (condition())
                    return true;
                AnswerPopups();
                return false;
            },
            withinSeconds
        );

    public void StrikeEnemiesDown() => Enemies.ForEach(enemy => enemy.GetHealth().AutoKill(Hero));

    /// <summary>Starts the night if need be, strikes every enemy down as it appears, and plays to the next morning.</summary>
    public void WinNight()
    {
        if (!Level.nightMode)
            StartNight();
        PlayUntil(() =>
        {
            if (MapInitializer.instance.hordeSpawner.CountAllActiveMob() > 0)
                StrikeEnemiesDown();
            return !Level.nightMode;
        });
    }

    private void AnswerPopups()
    {
        if (Battle is { IsChoosingTownMod: true, levelUpUI: var choice })
        {
            if (choice.SkillsOnOffer is [var skill, ..])
                choice.OnSelectSkill(skill);
            else
                choice.OnSelectMod(choice.listTownModEntry[0].data);
        }
        if (UIUtils.SharedInstance.isPopupActive<WinWavePopup>())
            UIUtils.SharedInstance.GetPopup<WinWavePopup>().ClosePopup();
    }
}
