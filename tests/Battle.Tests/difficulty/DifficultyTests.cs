/*
 * Starts battles with chosen difficulty modifiers and compares them with a battle that has none.
 * StartWith appends to the shared modifier list and begins the next battle, so it has to run
 * before anything is measured. Rules compares settings for the first test, while Measure plays
 * into the night and compares effects for the second. Both tests read their plain baseline first.
 */
namespace Duskmere.Game.Tests;

public sealed class DifficultyTests : DrivenGame
{
    public DifficultyTests() => StartBattle(SecondStage, Row(1, count: 4, delay: 9999), Row(2));

    private static List<DifficultyModifier> Stored =>
        [
            .. DifficultyCatalog
                .Paths.Where(path => path.StartsWith("MapBuff/"))
                .Select(path => DifficultyCatalog.Find(path)!),
        ];

    private void StartWith(params IEnumerable<DifficultyModifier> modifiers)
    {
        GameDataManager.Instance.difficultyModifiers.AddRange(modifiers);
        StartNextBattle();
    }

    /// <summary>Every number and flag that a modifier may write.</summary>
    private List<string> Rules()
    {
        // GetFields returns public fields only, and the primitive filter drops enums, strings and
        // objects, so state of that kind shows up here only through an entry of its own, as with
        // the runes.
        object[] holders =
        [
            Battle,
            Battle.battle_bonus_modifier,
            MapInitializer.instance.hordeSpawner,
            Hero.playerXP.xpMultiplier,
            Hero.stats[StatType.Tower_Range],
        ];
        return
        [
            .. from holder in holders
            from field in holder.GetType().GetFields()
            where field.FieldType.IsPrimitive
            select $"{field.Name} {field.GetValue(holder)}",
            $"respawn {BuildingDojoUtils.valueChange}",
            $"runes {Hero.Node.GetAllInChildren<Rune>().Count}",
        ];
    }

    [Fact]
    public void EveryStoredModifierChangesItsBattleAndNotTheNext()
    {
        var plain = Rules();
        foreach (var modifier in Stored)
        {
            StartWith(modifier);
            Assert.False(plain.SequenceEqual(Rules()), $"{modifier} changed nothing.");
            Assert.NotEqual("", modifier.description);
        }
        StartWith(Stored);
        // This start adds nothing to the list, so the comparison holds only if the earlier
        // modifiers are gone and their changes undone.
        StartWith();
        Assert.Equal(plain, Rules());
    }

    [Fact]
    public void ModifiersAreInPlaceBeforeTheLoadoutTheMapAndTheFirstSpawn()
    {
        var plain = Measure();
        StartWith(
            null!,
            new SmallEnemyHPModifier { additionalHPPercent = 0.5f },
            new GravitationModifier(),
            new ReduceXPModifier { xpReduction = 0.3f },
            new MainHallModifier(),
            new GlassCannonModifier { _percentIncreaseDame = 1 },
            Stored.Find(modifier => modifier is FitnessRunModifier)!
        );
        // Ratios of changed to plain: 0.5 extra health gives 1.5, and an XP cut of 0.3 gives 0.7.
        Assert.Equal(
            [1.5f, 5, 0.7f, 2, 2, 1.3f],
            Measure().Zip(plain, (changed, was) => MathF.Round(changed / was, 2))
        );

        float[] Measure()
        {
            StartNight();
            Hero.playerXP.GainXP(10);
            return
            [
                SpawnEnemy(new(0, 40)).enemyHealth.maxHP,
                Hero.pickupRange.LocalScale.X,
                Hero.playerXP.totalXP,
                Level.mainBuilding.current_buildding_level,
                Hero.ModifySendDamage(10),
                Hero.stats[StatType.MoveSpeed].Modify(0),
            ];
        }
    }
}
