namespace kwb;

/// <summary>The pad beside a tower or dojo from which it could be torn down. Its building keeps it hidden.</summary>
public sealed class BuildingDemolitionZone : BuildingZone
{
    protected override void OnTriggerStay(Collider other)
    {
        if (!Admits(other))
            return;
        isTrigger = true;
        building!.EnterUpgrade(true);
    }

    // Nothing in the game calls what follows.

    public void SetLockStatus(bool isLocked) => this.isLocked = isLocked;
}
