namespace kwb;

/// <summary>Binds the loadout to the hero on the battle's first frame: base stats, gun, equipment runes and tech parts.</summary>
public sealed class LoadoutInitializer : Component
{
    public PlayerController Player = null!;

    /// <summary>By the runes' names. Those of gear that is off wait here too.</summary>
    private readonly Dictionary<string, Rune.Record> gathered = [];

    /// <summary>What each slot has brought into the battle.</summary>
    private readonly Dictionary<EquipmentEquipSlot, Piece> worn = [];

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
        // Before the gear, whose skills they may improve.
        LoadTechParts();
        PutOnGear();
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

    /// <summary>
    /// Takes up other gear and tech parts where the battle stands. False if there is another gun, which only a battle that is
    /// loaded afresh has: its levels, its evolution and the skills to be drawn go by it from the start.
    /// </summary>
    public bool Rebind()
    {
        LoadoutHelper.RefreshStats(out _);
        TakeUpStats();

        // All that is taken off goes first, so that a skill can pass from one piece to the next.
        foreach (var slot in worn.Keys.Where(slot => slot != EquipmentEquipSlot.Weapon && HasChanged(slot)).ToList())
        {
            worn.Remove(slot, out var piece);
            foreach (var rune in piece!.Runes.AsEnumerable().Reverse().Where(rune => rune.IsAlive()))
                rune.Node.Destroy();
        }
        LoadTechParts();
        PutOnGear();
        SkillGenerator.Instance.RefreshAttacks();
        Town.Refresh();
        LevelManager.Current.SaveBattleData();
        return !HasChanged(EquipmentEquipSlot.Weapon);
    }

    /// <summary>Gives the hero the attack, the health and the pace that the lobby has worked out.</summary>
    public void TakeUpStats()
    {
        foreach (var type in (StatType[])[StatType.BulletDamage, StatType.MaxHP])
            Player.stats[type].UpdateBaseValue(Loadout.stats[type].Bvalue());
        Player.stats[StatType.MoveSpeed].UpdateTalentTreeValue(Loadout.stats[StatType.MoveSpeed].Tvalue());
        Player.RefreshMaxHP();
    }

    private static (int, Rarity) KindIn(EquipmentEquipSlot slot) =>
        EquipmentDataHelper.GetBasicEquipedData(slot) is { } item ? (item.equipmentId, item.currentRarity) : default;

    private bool HasChanged(EquipmentEquipSlot slot) => (worn.GetValueOrDefault(slot)?.Kind ?? default) != KindIn(slot);

    private void PutOnGear()
    {
        foreach (var (slot, item) in EquipmentDataHelper.BasicEquipmentSlot)
        {
            if (!worn.ContainsKey(slot))
                worn[slot] = new Piece(KindIn(slot), LoadEquipmentSkill(slot, item));
        }
    }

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
        Scene
            .FindByTag(GAME_TAGE.Pickupper)
            ?.LocalScale = new Vector2(character.itemLootRange * GameController.instance.multipleLootRange);
    }

    /// <summary>An item brings one rune for each rarity step above the lowest.</summary>
    private List<Rune> LoadEquipmentSkill(EquipmentEquipSlot slot, EquipmentData? item)
    {
        List<Rune> runes = [];
        for (var i = 0; i < EquipmentRarityHelper.ConvertToIndex(item?.currentRarity ?? Rarity.Normal) - 1; i++)
        {
            if (Templates.Find(GearRuneTemplates.PathOf(item!.equipmentId, i))?.Get<Rune>() is not { } stored)
                continue;
            var rune = stored.Copy(Player.Node);
            rune.wornIn = slot;
            rune.Attach(Player, 1);
            runes.Add(rune);
        }
        return runes;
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

    private sealed record Piece((int Id, Rarity Rarity) Kind, List<Rune> Runes);
}
