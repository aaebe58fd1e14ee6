namespace kwb;

/// <summary>Takes wood off every building price.</summary>
public sealed class DiscountCostBuildingModifier : DifficultyModifier
{
    public int woodDiscount = 50;

    public override void ModifyGame(GameController gameController) =>
        gameController.discountCostBuilding = woodDiscount;
}
