/*
 * Shows a material as a tile that offers itself to the merge screen when tapped, and keeps its
 * tick until the slot that took it is emptied and calls UnPick.
 */
using kwb.UI.Materials;

namespace kwb.UI;

/// <summary>One unit of a material in the merge screen's grid.</summary>
public sealed class UnifyMaterial : Component
{
    public MaterialItem face = null!;
    public Button button = null!;
    public Node pick = null!;

    public MaterialData? Data { get; private set; }

    public void SetData(MaterialData row)
    {
        Data = row;
        face.SetData(row);
        face.quantity.Hide();
        // Tiles are used again for later targets, so the tick of an earlier pick has to go.
        UnPick();
        this.Show();
    }

    public void UnPick() => pick.Hide();

    public void OnShowPopup()
    {
        // A ticked tile is passed over, so one unit cannot fill two slots. The tick appears only
        // if the screen had a free slot.
        if (!pick.ActiveSelf && Lobby.mergePanel.OnSelectMaterial(this))
            pick.Show();
    }

    protected override void OnFirstFrame() => button.AddListener(OnShowPopup);

    public static Node Build(bool takesTaps = true) =>
        Ui.Piece<UnifyMaterial>(tile =>
            Ui.Stack(
                    EquipmentItem.Size,
                    EquipmentItem.Size,
                    MaterialItem.Build().As(out tile.face),
                    tile.pick = Ui.Veil("Icons/Tick")
                )
                .Clickable(out tile.button)
                .Set<Button>(button => button.Enabled = takesTaps)
                .Hidden()
        );
}
