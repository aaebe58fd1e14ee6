namespace kwb.Equipment;

/// <summary>The hero starts with random skills.</summary>
public class StartWithRandomSkill : Rune
{
    public int numberSkill = 2;
    public PowerupType typeSkill = PowerupType.Evo;

    protected override void Init()
    {
        // Whatever takes this one's place on the hero carries on with what it brought.
        var piece = $"{(wornIn?.ToString() ?? runeName)} {typeSkill}";
        SkillGenerator.Instance.PutOn(piece, typeSkill, numberSkill);
        Undo(() => SkillGenerator.Instance.TakeOff(piece));
    }
}
