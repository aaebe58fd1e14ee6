namespace kwb.UI;

// TODO(progression/equipment): a stand-in.
public sealed class EquipmentPanel : Panel
{
    public void OnLoadData(bool isRefresh) { }

    [Template("Popups/EquipmentPanel")]
    static Node Build() => Ui.Panel<EquipmentPanel>(panel => Ui.Layer());
}
