namespace kwb;

/// <summary>Binds the loadout to the hero on the battle's first frame: base stats, gun, equipment runes and tech parts.</summary>
public sealed class LoadoutInitializer : Component
{
    public PlayerController Player = null!;

    /// <summary>By the runes' names. Those of gear that is off wait here too.</summary>
    private readonly Dictionary<string, Rune.Record> gathered = [];

    public static LoadoutInitializer Instance => Scene.Sole<LoadoutInitializer>()!;

    /// <summary>What a rune has gathered in this battle.</summary>
    public Rune.Record RecordOf(string rune) =>
        gathered.TryGetValue(rune, out var record) ? record : gathered[rune] = new();

    protected override void OnFirstFrame()
    {
        // The modifiers come first: they write to these stats, and the loadout and the map read what they set.
        Player.stats = Loadout.stats;
        DifficultyInitializer.ShareInstante.Setup();
        ResetSkillLevels();
        if (Loadout.CharacterSelection is { } character)
            LoadCharacter(character);
        if (Loadout.GunSelection is { } weapon)
            Player.gun.LoadGun(weapon, Player);
        foreach (var item in EquipmentDataHelper.BasicEquipmentSlot.Values)
            LoadEquipmentSkill(item);
        LoadTechParts();
        if (MapInitializer.BattleToResume(SelectedMap.Stage.stageID) is null)
            HalvoTracking.Instance.Track_Client_Enter_Game(SelectedMap.Stage, Summary());
    }

    [RunShare("gear")]
    private static RunShare Gathered() =>
        RunShare.Of(
            () => Instance.gathered,
            stored =>
            {
                foreach (var (rune, record) in stored)
                {
                    var live = Instance.RecordOf(rune);
                    (live.steps, live.kills) = (record.steps, record.kills);
                }
                Instance.Player.Node.GetAllInChildren<Rune>(includeInactive: true).ForEach(rune => rune.Regrow());
            }
        );

    private static void ResetSkillLevels()
    {
        foreach (var passive in GameDataManager.skill.passiveEffects)
            passive.currentLevel = 0;
        foreach (var active in GameDataManager.skill.activeSkills)
            active.currentLevel = active.id == Loadout.GunSelection?.id ? 1 : 0;
    }

    private void LoadCharacter(BaseStats character)
    {
        // The same holder, not a copy: what the lobby writes later reaches the hero.
        var stats = Player.stats = Loadout.stats;
        stats[StatType.CritRate].UpdateBaseValue(character.critRate);
        stats[StatType.CritDamage].UpdateBaseValue(character.critDamage);
        stats[StatType.MoveSpeed].UpdateBaseValue(character.movementSpeed);
        Player.playerHealth.maxHP = Player.GetMaxHP();
        Player.playerHealth.Announce();
        Player.movementSpeed = MathF.Floor(stats[StatType.MoveSpeed].Modify(0));
        Player.armor = character.armor;
        Scene
            .FindByTag(GAME_TAGE.Pickupper)
            ?.LocalScale = new Vector2(character.itemLootRange * GameController.instance.multipleLootRange);
        Player.loadedCharacter = character;
    }

    /// <summary>An item brings one rune for each rarity step above the lowest.</summary>
    private void LoadEquipmentSkill(EquipmentData? item)
    {
        if (item is null)
            return;
        for (var i = 0; i < EquipmentRarityHelper.ConvertToIndex(item.currentRarity) - 1; i++)
            Templates
                .Find($"EquipmentSkills/PF_EquipmentSkill_{item.equipmentId}_{i}")
                ?.Get<Rune>()
                ?.Copy(Player.Node)
                .Attach(Player, 1);
    }

    private void LoadTechParts()
    {
        var worn = TechParts.Worn.OfType<Gadget>().ToList();
        GameDataManager.GadgetEquip = worn.FindAll(part => part.current_rarity >= Rarity.Excellent);
        Player.stats[StatType.BulletDamage].UpdateGadgetValue(worn.Sum(part => part.bonusAtk));
        Player.stats[StatType.MaxHP].UpdateGadgetValue(worn.Sum(part => part.bonusHP));
    }

    private BaseStats Summary()
    {
        return new BaseStats
        {
            critRate = Rounded(StatType.CritRate),
            critDamage = Rounded(StatType.CritDamage),
            hp = Rounded(StatType.MaxHP),
            attack = Rounded(StatType.BulletDamage),
            armor = Rounded(StatType.Armor),
            movementSpeed = Maths.Floor(Player.stats[StatType.MoveSpeed].Modify(0)),
        };

        int Rounded(StatType stat) => Maths.Round(Player.stats[stat].Modify(0));
    }
}
