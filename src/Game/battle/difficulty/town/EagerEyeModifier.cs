/*
 * Works through the hero's Tower_Range stat as an equipment bonus, so that stat must exist.
 */
namespace kwb;

/// <summary>Towers reach farther.</summary>
public sealed class EagerEyeModifier : DifficultyModifier
{
    public float _percentIncreaseRangeTower;

    public override void ModifyGame(GameController gameController) =>
        gameController.hero.stats[StatType.Tower_Range].AddEquipmentBonus(_percentIncreaseRangeTower);
}
