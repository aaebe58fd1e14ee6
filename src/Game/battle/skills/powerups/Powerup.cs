namespace kwb;

/// <summary>
/// Something that changes the hero for the rest of a battle. It is shared data, with no state of its own.
/// </summary>
public abstract class Powerup
{
    public const string AppliedNotifcation = SkillData.AppliedNotifcation;

    public Sprite? icon;
    public LocalizedString nameStringID;
    public LocalizedString descriptionStringID;

    /// <summary>The first prerequisite alone decides, instead of all of them.</summary>
    public bool anyPrereqFulfill;
    public PowerupType powerupType;
    public List<Powerup> prereqs = [];
    public PowerupTreeUIData? powerupTreeUIData;
    public int level = 1;

    public string nameString => nameStringID.Text;
    public virtual string description => descriptionStringID.Text;

    /// <param name="target">The hero's node.</param>
    public void ApplyAndNotify(Node target)
    {
        Apply(target);
        this.PostNotification(AppliedNotifcation);
    }

    protected abstract void Apply(Node target);

    protected static PlayerController HeroOf(Node target) => target.GetInChildren<PlayerController>()!;
}
