/*
 * Scales the base of the experience multiplier, so reductions compound: 0.2 applied twice leaves
 * 0.64 of it.
 */
namespace kwb;

/// <summary>The hero gains less experience.</summary>
public sealed class ReduceXPModifier : DifficultyModifier
{
    public float xpReduction;

    public override void ModifyGame(GameController gameController)
    {
        var gain = gameController.playerXP.xpMultiplier;
        gain.UpdateBaseValue(gain.Bvalue() * (1 - xpReduction));
    }
}
