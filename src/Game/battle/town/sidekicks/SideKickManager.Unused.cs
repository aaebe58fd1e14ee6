namespace kwb;

public sealed partial class SideKickManager
{
    /// <summary>Takes an owned side-kick along at level 1, whatever it has reached.</summary>
    public void ProcessSlotFake(int slotId) => RecordSlot(slotId, level: 1);

    public void SetLevelDataSidKick(int lv)
    {
        for (var i = 0; i < sideKickLevel.Count; i++)
            sideKickLevel[i] = lv;
        LoadPassiveAllSideKick();
    }

    public void RemoveSideKick(SideKickController objectG) => listSideKick.Remove(objectG);
}
