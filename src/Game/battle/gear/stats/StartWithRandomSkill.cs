namespace kwb.Equipment;

/// <summary>The hero starts with random skills.</summary>
public class StartWithRandomSkill : Rune
{
    public int numberSkill = 2;
    public PowerupType typeSkill = PowerupType.Evo;

    protected override void Init()
    {
        for (var i = 0; i < numberSkill; i++)
        {
            if (SkillGenerator.Instance.ApplyRandomSkill(typeSkill) is { } granted)
                Undo(() => SkillGenerator.Instance.Shelve(granted));
        }
    }
}
