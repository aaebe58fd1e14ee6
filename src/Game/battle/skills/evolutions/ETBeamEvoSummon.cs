/*
 * Prepare pools the beams and fixes the search range once; each Attack then draws a target afresh
 * for every beam, so one enemy may be drawn twice.
 */
namespace kwb;

/// <summary>Calls beams down on random enemies on the screen.</summary>
public class ETBeamEvoSummon : SkillEvoSummon
{
    private const float ScreenMargin = 2;

    public int thundersPerAttack = 1;

    private float range;

    protected override void Prepare()
    {
        ThunderGenerator.SharedInstance.PoolBeamThunder();
        // The hero's distance to the left screen edge less the margin: 12 away gives 10.
        range = MathF.Abs(MathF.Abs(Battlefield.Screen.Min.X - Battlefield.Hero.Position.X) - ScreenMargin);
    }

    protected override bool Attack()
    {
        var (damage, struck) = (Maths.Floor(summonDamageMod.Modify(GetProjectileRecipe().damage)), false);
        for (var i = 0; i < thundersPerAttack; i++)
        {
            if (AIController.SharedInstance.GetRandomAI(Position, range) is not { } target)
                continue;
            ThunderGenerator.SharedInstance.GenerateAt(target.Node, damage, ThunderEffects.Beam, ai_owner);
            struck = true;
        }
        // One hit is enough for the base class to play motion and sound.
        return struck;
    }
}
