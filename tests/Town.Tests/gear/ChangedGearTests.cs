/*
 * Puts each item of the gear data on in a standing town, plays a night and a day with it, takes it
 * off and checks that the hero, the game and the buildings are as before. Describe turns their
 * state into a map of texts, which makes two moments comparable key by key. Two fights without
 * gear come first, and what differs between them is dropped from the comparison. PutOn writes the
 * static equipment slots and has the loadout rebind, so a change takes hold only through it.
 */
using System.Collections;
using System.Reflection;

namespace Duskmere.Game.Tests;

/// <summary>Gear that is changed by day, in a town that stands.</summary>
public sealed class ChangedGearTests : TownTest
{
    /// <summary>
    /// Private fields are included, because a leftover bonus may sit in one. Static fields are not.
    /// </summary>
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// One test case for each distinct item that has rune rows, with base guns left out.
    /// </summary>
    public static IEnumerable<object[]> Items =>
        WireJson
            .Read<RuneRow[]>(File.ReadAllText(Path.Combine(Content.Folder, "data/gear_runes.json")))!
            .Select(row => row.Item)
            .Distinct()
            .Where(item => !GunId.IsBase(item))
            .Select(item => new object[] { item });

    /// <summary>What a night changes by itself is found out in a first one, and left out of the comparison.</summary>
    [Theory, MemberData(nameof(Items))]
    public void GearThatIsTakenOffLeavesNothingBehind(int item)
    {
        StartTown();
        // Towers, crews, a house, a research center and a skill give the gear something to act on,
        // and Describe something to compare.
        BuildPlot<BuildingTower>(2);
        BuildPlot<BuildingDojo>(2);
        BuildPlot<BuildingHouse>();
        Research(BuildingSkillId.ResearchRange);
        GiveSkill(SkillId.LastPoolPassive, level: 3);
        Fight();
        var before = Describe();
        Fight();
        var bare = Describe();
        // A key that the first description lacks reads as null and is dropped too. ToList fixes
        // the keys before the loop removes from the dictionary.
        foreach (var key in bare.Keys.Where(key => before.GetValueOrDefault(key) != bare[key]).ToList())
            bare.Remove(key);
        // Guards against a comparison that has lost most of its entries and would pass with little
        // to compare.
        Assert.True(bare.Count > 500);

        // It stays, but the bonus within it goes.
        bare.Remove($"bonus.{nameof(IG_Battle_Bonus.range_bonus_atk_crew)}");
        // Whether the gun was just between two shots.
        bare.Remove($"gun.{nameof(Gun.isAttack)}");

        PutOn(item);
        // Shows that the item really took hold. Without it, gear that never worked would pass as
        // gear that leaves nothing.
        Assert.Equal(5, Scene.FindAll<Rune>(includeInactive: true).Count);
        Fight();
        PutOn(null);

        var after = Describe();
        Assert.Empty(Scene.FindAll<Rune>(includeInactive: true));
        // Differences are collected as readable lines, so a failure lists each one with its old
        // and new value. A key missing afterwards counts as changed.
        Assert.Empty(
            bare.Where(entry => after.GetValueOrDefault(entry.Key) != entry.Value)
                .Select(entry => $"{entry.Key}: {entry.Value} -> {after.GetValueOrDefault(entry.Key)}")
        );
    }

    private void PutOn(int? item)
    {
        // The weapon stays, so that the gun is the same in all descriptions. ToList takes the
        // slots before the loop writes to the dictionary.
        foreach (
            var slot in EquipmentDataHelper
                .BasicEquipmentSlot.Keys.Where(slot => slot != EquipmentEquipSlot.Weapon)
                .ToList()
        )
            EquipmentDataHelper.BasicEquipmentSlot[slot] = null;
        // The armor slot is used whatever the item is. With null the slots just stay empty.
        if (item is { } id)
            EquipmentDataHelper.BasicEquipmentSlot[EquipmentEquipSlot.Armor] = WireJson.Blank<EquipmentData>(it =>
            {
                it.equipmentId = id;
                it.currentRarity = Rarity.Legend;
                it.baseDatas = [new StatData { type = StatType.MaxHP, value = 70 }];
            });
        // Filling the slots changes nothing on the hero until the loadout is bound anew.
        Assert.True(LoadoutInitializer.Instance.Rebind());
    }

    /// <summary>A night with all that sets gear off: kills, hits, hearts and a fall.</summary>
    private void Fight()
    {
        StartNight();
        for (var i = 0; i < 80; i++)
        {
            var enemy = SpawnEnemy(Field);
            // Of the 80 enemies, numbers 0, 9, 18 up to 72 are elites, which makes 9 elites and 71
            // mobs. The type is set before the kill, so that gear which looks for elites sees it.
            enemy.enemyType = i % 9 == 0 ? EnemyType.Elite : EnemyType.Mob;
            enemy.enemyHealth.AutoKill(Hero);
        }
        // Takes 60% of the health he has at that moment, enough to set off gear that waits for low
        // health.
        Hero.playerHealth.Hurt(-0.6f * Hero.playerHealth.HP);
        Hero.onPickup.Invoke();
        Hero.Revive(showEffect: false, 1, is_night_mod: true);
        RunFor(1);
        Dawn();
        // The wave number is put back, so that one fight is like the next and doesn't differ by a
        // later wave.
        Level.currentWave = 1;
        Hero.playerHealth.Hurt(-1);
        RunFor(1);
        // Far more than he can lack, so that each fight ends with full health and the descriptions
        // can be compared.
        Hero.playerHealth.HealingHP(99999);
    }

    private void Research(int skillId)
    {
        var center = AddPlot("research", Field + new Vector2(0, 4));
        center.LoadData(1, skillId);
    }

    /// <summary>
    /// Maps a name such as "hero.field" or "price 0" to a text, so that values of all kinds compare
    /// with a plain !=.
    /// </summary>
    private Dictionary<string, string> Describe()
    {
        Dictionary<string, string> found = [];
        Note("hero", Hero);
        Note("gun", Hero.gun);
        Note("health", Hero.playerHealth);
        Note("experience", Hero.playerXP.xpMultiplier);
        Note("gold", Hero.playerGold.goldMultiplier);
        Note("game", Battle);
        Note("revival", Battle.playerReviveChecking);
        Note("bonus", Town.Bonus);
        for (var stat = 0; stat < (int)StatType.Count; stat++)
            Note($"{(StatType)stat}", Hero.stats[(StatType)stat]);
        found["loot"] = $"{Hero.pickupRange.LocalScale}";
        // Type names of the hero's components, sorted so that only what he carries counts and not
        // the order. A component left by gear shows up here.
        found["carried"] = string.Join(
            ' ',
            Hero.Node.GetAllInChildren<Component>(includeInactive: true).Select(part => part.GetType().Name).Order()
        );
        found["skills"] = string.Join(
            ' ',
            SkillGenerator.Instance.skillSelecteds.Select(skill => (skill.id, skill.currentLevel))
        );
        // The index keeps buildings of the same kind apart, and holds as long as the list keeps
        // its order.
        foreach (var (index, building) in Level.listBuilding.Index())
        {
            found[$"price {index}"] = $"{building.GetCurrentPrice()}";
            found[$"health {index}"] = $"{building.health.maxHP}";
            // A tower without an attacking summon is passed over.
            if (building is BuildingTower { skillAttackingSummon: { } summon } tower)
                found[$"tower {index}"] =
                    $"{summon.attackRange:G5} {summon.GetAttackCooldown:G5} {tower.ModifySendDamage(tower.GetOwnerBaseDamage()):G5}";
            if (building is BuildingDojo dojo)
                found[$"dojo {index}"] = string.Join(
                    ' ',
                    dojo.crewList.Select(crew => $"{crew.health.maxHP} {crew.attackRange:G5} {crew.GetDamage():G5}")
                );
        }
        return found;

        void Note(string name, object owner)
        {
            // Reflection doesn't return a base type's private fields for a derived type, so each
            // level up to Component is read on its own. If two levels have a field of the same
            // name, the base one overwrites the other.
            for (var type = owner.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            {
                foreach (var field in type.GetFields(Fields | BindingFlags.DeclaredOnly))
                    Write($"{name}.{field.Name}", field.GetValue(owner));
            }
        }

        // Keeps only what compares well as text: numbers, enums, vectors and the plain values in
        // lists. Null and other references are skipped. Floats are rounded first, so 1.00001 and 1
        // both read "1" and tiny drift from adding and removing a bonus doesn't count.
        void Write(string key, object? value)
        {
            if (value is float number)
                found[key] = $"{MathF.Round(number, 4):G5}";
            else if (
                value is ValueType and not IEnumerable
                && (value.GetType().IsPrimitive || value is Enum or Vector2)
            )
                found[key] = $"{value}";
            else if (value is IList list and not IList<Component>)
                found[key] = string.Join(' ', list.Cast<object?>().Where(entry => entry is ValueType));
        }
    }
}
