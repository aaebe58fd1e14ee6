namespace kwb.UI;

public enum UnifyItemState
{
    Available,

    /// <summary>A tile of the grid that lies in a slot, or a slot to which something is flying.</summary>
    Picked,

    /// <summary>A tile that cannot be picked, or an empty slot.</summary>
    Locked,
}
