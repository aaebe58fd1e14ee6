namespace kwb;

/// <summary>The hero's gun starts the battle at a higher level.</summary>
public class StartOffWithLevel : Rune
{
    public int skillID;
    public int levelStart;

    protected override void Init()
    {
        var skills = SkillGenerator.Instance;
        if (skills.skillSelecteds.Find(held => held.id == skillID) is not { } skill)
            return;
        skill.currentLevel = player.gun.weaponLevel = levelStart;
        skills.gunLead = levelStart - 1;
    }
}
