namespace Duskmere.Testing;

/// <summary>How the bot chooses the hero's skills: a new weapon while he has few, and otherwise what strengthens one.</summary>
internal static class SkillHabits
{
    private const int EnoughWeapons = 4;

    [Habit]
    private static IHabit Choice() =>
        ScreenHabits.On<LevelUpUI>(choice =>
            choice
                .SkillsOnOffer.Zip(choice.listTownModEntry)
                .OrderByDescending(card => TasteFor(card.First))
                .Select(card => card.Second.selectButton)
        );

    private static int TasteFor(SkillData skill) =>
        skill switch
        {
            EvoSkill => 5,
            ActiveSkill { currentLevel: 0 } => Weapons < EnoughWeapons ? 4 : 1,
            ActiveSkill => 3,
            PassiveEffects { id: SkillId.LootPassive or SkillId.GoldPassive } => 0,
            _ => 2,
        };

    private static int Weapons => SkillGenerator.Instance.skillSelecteds.Count(skill => skill is not PassiveEffects);
}
