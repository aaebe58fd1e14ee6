namespace Duskmere.Testing;

// The hero's skills and the chests that raise them.
public partial class DrivenGame
{
    /// <summary>Gives the hero a skill at a level, whether or not this battle's pool has it.</summary>
    public SkillData GiveSkill(int id, int level = 1)
    {
        var (generator, table) = (SkillGenerator.Instance, GameDataManager.skill);
        var skill =
            generator.GetSkillById(id)
            ?? table.activeSkills.Concat<SkillData>(table.evoSkills).Single(row => row.id == id);
        if (generator.skillSelecteds.Contains(skill))
        {
            skill.currentLevel = level;
            return skill;
        }
        if (!generator.skillDatas.Contains(skill))
            generator.skillDatas.Add(skill);
        skill.currentLevel = level - 1;
        generator.Raise(skill);
        return skill;
    }

    /// <summary>The player has read of the skills that the later chapters bring.</summary>
    public static void MarkSkillsAnnounced()
    {
        foreach (var id in SkillGenerator.LateSkills)
            Prefs.Player.SetInt($"{NewSkillNews.Preference}{id}", 1);
    }

    /// <summary>Drops a chest of so many picks on the hero, and waits until its roll can be started.</summary>
    public SkillRollUI OpenSkillChest(int picks)
    {
        GameDataManager.rewardInGame.listSkillChestReward = [new ChestReward { rewardItem = picks, weight = 1 }];
        ObjectPooler.SharedInstance.Spawn(nameof(SkillChest), Hero.Position);
        RunFor(2);
        return UIUtils.SharedInstance.GetPopup<SkillRollUI>();
    }

    public GoldRollUI OpenGoldChest()
    {
        Templates.Get("Map/GoldChest").Copy(Hero.Position);
        RunFor(2);
        return UIUtils.SharedInstance.GetPopup<GoldRollUI>();
    }

    public RVSilver StandOnWoodPile(int wood)
    {
        var pile = ObjectPooler.SharedInstance.Spawn("PF_RVSilver", Hero.Position)!.Require<RVSilver>();
        pile.SetValueRewardWood(wood);
        RunFor(0.5f);
        return pile;
    }
}
