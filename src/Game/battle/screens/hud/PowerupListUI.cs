namespace kwb.UI;

/// <summary>The hero's skills and their levels: his attacks, his passives under them, and then the power-ups that he has found.</summary>
public sealed class PowerupListUI : Component
{
    private const int RowLength = 6;

    /// <summary>What worn gear brings may come to a full row.</summary>
    private const int FromGear = 1;

    public List<SkillIcon> attacks = [],
        passives = [],
        powerups = [];

    /// <summary>Also shows the places that are free or locked.</summary>
    public bool showsRoom;

    /// <param name="size">Of an icon, in canvas units.</param>
    public static Node Build(out PowerupListUI built, float size) =>
        Ui.Piece(
            out built,
            list =>
            {
                return Ui.Column(Row(list.attacks), Row(list.passives), Row(list.powerups)).Gap(size / 10);

                Node Row(List<SkillIcon> icons)
                {
                    var row = Ui.Row().Gap(size / 10).Align(Spot.Left);
                    for (var i = 0; i < RowLength + FromGear; i++)
                        icons.Add(row.AddChild(SkillIcon.Build(size)).Require<SkillIcon>());
                    return row;
                }
            }
        );

    public void Refresh()
    {
        var held = SkillGenerator.Instance.skillSelecteds;
        Fill(attacks, held.FindAll(skill => skill is not PassiveEffects), Town.Game.maxActiveSkill);
        Fill(passives, held.FindAll(skill => skill is PassiveEffects), Town.Game.maxPassiveSkill);
        powerups.ForEach(static place => place.Hide());
        foreach (var (place, powerup) in powerups.Zip(PowerupGenerator.Instance.Found))
            place.Show(powerup);
        powerups[0].Node.Parent!.SetActive(powerups[0].Node.ActiveSelf);
    }

    protected override void OnCreate() => this.AddObserver((_, _) => Run(RefreshSoon()), SkillData.AppliedNotifcation);

    protected override void OnEnable() => Refresh();

    private void Fill(List<SkillIcon> icons, List<SkillData> skills, int room)
    {
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].Show(skills.ElementAtOrDefault(i), isLocked: i >= room);
            icons[i].Node.SetActive(i < skills.Count || (showsRoom && i < RowLength));
        }
    }

    /// <summary>A skill tells of itself before it is held.</summary>
    private IEnumerator<Wait> RefreshSoon()
    {
        yield return Wait.Frame;
        Refresh();
    }
}
