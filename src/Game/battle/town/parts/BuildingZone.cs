namespace KWB.Building;

/// <summary>A patch of ground that opens its building's menu while the hero stands on it.</summary>
public abstract class BuildingZone : Component
{
    public bool isLocked;

    [Transient]
    public BuildingBase? building;

    /// <summary>The hero is in the zone.</summary>
    [Transient]
    public bool isTrigger;

    /// <summary>Nothing in the game sets it: a lesson hides the plots that it keeps him from.</summary>
    [Transient]
    public bool isLockedbyTutorial;

    public virtual void SetUpBuilding(BuildingBase building) => this.building = building;

    protected bool Admits(Collider other) => Notices(other) && !isLockedbyTutorial;

    protected override void OnTriggerExit(Collider other)
    {
        // The hero also leaves when the battle is unloaded, and then there is no menu to close.
        if (!Notices(other) || Scene.IsUnloading)
            return;
        isTrigger = false;
        building!.LeaveUpgrade();
    }

    private bool Notices(Collider other) => other.Node.Tag == GAME_TAGE.Player && !isLocked && building is not null;

    // Nothing in the game calls what follows.

    public void SetLockByTutorial(bool isLocked) => isLockedbyTutorial = isLocked;
}
