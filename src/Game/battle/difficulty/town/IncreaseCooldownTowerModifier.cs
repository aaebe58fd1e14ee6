/*
 * Adds its share to the buildings' cooldown percentage; a row that omits the field changes
 * nothing.
 */
namespace kwb;

/// <summary>Buildings attack less often.</summary>
public sealed class IncreaseCooldownTowerModifier : DifficultyModifier
{
    public float _percentIncreaseCooldownBuilding;

    public override void ModifyGame(GameController gameController) =>
        gameController.percentIncreaseCooldownBuilding += _percentIncreaseCooldownBuilding;
}
