namespace kwb.UI.NewPiggyBank;

/// <summary>The gems that play has put aside, for sale.</summary>
// TODO(shop/later): a stand-in. The end screens also lack their PiggyBankEndMainStage.
public sealed class PiggyBankPopup : UnbuiltPopup;
