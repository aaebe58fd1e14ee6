/*
 * Adds one share to the damage taken and another to the damage dealt.
 */
namespace kwb;

/// <summary>The town's side deals and takes more damage.</summary>
public sealed class GlassCannonModifier : DifficultyModifier
{
    public float _percentIncreaseHurt;
    public float _percentIncreaseDame;

    public override void ModifyGame(GameController gameController)
    {
        gameController.percentIncreaseHurt += _percentIncreaseHurt;
        var bonus = gameController.battle_bonus_modifier;
        // The same share goes to hero, crews and towers separately, so all three bonuses must be
        // kept in step.
        bonus.AddPlayerATKBonus(_percentIncreaseDame);
        bonus.all_crew_bonus_damage += _percentIncreaseDame;
        bonus.all_tower_bonus_damage += _percentIncreaseDame;
    }
}
