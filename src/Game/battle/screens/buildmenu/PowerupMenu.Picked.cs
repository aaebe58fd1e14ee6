namespace kwb.UI;

// The strip of skills applied during the run. It is off unless the menu is given an icon to copy.
public sealed partial class PowerupMenu
{
    public PowerupIcon? powerupIconPrefab;

    private readonly List<SkillData> _powerupSelected = [];
    private readonly List<PowerupIcon> listActivePowerupIcon = [];

    /// <summary>Makes the icon of an active skill pulse, if the strip has one.</summary>
    public bool EffectCoresponseActiveSkill(int skillId)
    {
        var icon = PickedIcon(skillId);
        icon?.KillDelayTween();
        icon?.TweenLoop();
        return icon is not null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (powerupIconPrefab is not null)
            this.AddObserver(OnSkillApplied, SkillData.AppliedNotifcation);
    }

    private static void HideSummon(int skillId) =>
        SkillGenerator.Instance.activeSkillPrefs.GetValueOrDefault(skillId)?.Hide();

    private PowerupIcon? PickedIcon(int skillId) => listActivePowerupIcon.Find(icon => icon.data?.id == skillId);

    private void OnSkillApplied(object? sender, object? args)
    {
        if ((sender as SkillData ?? args as SkillData) is not { } skill)
            return;
        listActivePowerupIcon.ForEach(icon => icon.Node.Scaled(PowerupIcon.StripScale));
        if (_powerupSelected.Contains(skill) || skill.powerupType == PowerupType.RewardSkill)
            return;
        _powerupSelected.Add(skill);
        if (skill.powerupType == PowerupType.Evo && EvolvePicked(skill))
            return;

        var added = powerupIconPrefab!.Copy(powerupIconPrefab!.Node.Parent);
        added.data = skill;
        added.Node.Scaled(PowerupIcon.StripScale).Show();
        if (skill.powerupType != PowerupType.Passive)
            listActivePowerupIcon.Add(added);
    }

    /// <summary>The evolution takes over its base skill's icon, and uses up the skill that it required.</summary>
    private bool EvolvePicked(SkillData evolution)
    {
        var icon = listActivePowerupIcon.Find(icon => icon.data is ActiveSkill active && active.evoId == evolution.id);
        if (icon?.data is not ActiveSkill grown)
            return false;
        icon.data = evolution;
        listActivePowerupIcon.Remove(icon);
        if (!SkillGenerator.Instance.activeSkillPrefs.ContainsKey(grown.id))
            return true;
        HideSummon(grown.id);
        if (PickedIcon(grown.prereqId) is { } spent)
        {
            listActivePowerupIcon.Remove(spent);
            spent.Hide();
            HideSummon(grown.prereqId);
        }
        return true;
    }
}
