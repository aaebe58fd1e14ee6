namespace kwb;

/// <summary>The hero's gun starts the battle at a higher level.</summary>
public class StartOffWithLevel : Rune
{
    public int skillID;
    public int levelStart;

    protected override void Init()
    {
        if (SkillGenerator.Instance.skillSelecteds.Find(held => held.id == skillID) is { } skill)
            skill.currentLevel = player.gun.weaponLevel = levelStart;
    }
}
