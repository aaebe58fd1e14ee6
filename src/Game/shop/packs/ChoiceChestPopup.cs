namespace kwb.UI.ChoiceChest;

/// <summary>Lets the player pick what a choice chest gives.</summary>
// TODO(shop/later): a stand-in.
public sealed class ChoiceChestPopup : UnbuiltPopup;
