/*
 * Listens from its first frame, so a skill applied before then gets no icon here; the
 * notification's sender becomes the data of a new copy of the prefab.
 */
namespace kwb.UI;

/// <summary>Gains an icon for every skill that is applied.</summary>
public sealed class PowerupListUI : Component
{
    public PowerupIcon powerupIconPrefab = null!;

    protected override void OnFirstFrame() => this.AddObserver(OnSkillApplied, SkillData.AppliedNotifcation);

    private void OnSkillApplied(object? sender, object? args)
    {
        var icon = powerupIconPrefab.Copy(Node);
        icon.data = sender as SkillData;
        icon.Node.Scaled(1).Show();
    }
}
