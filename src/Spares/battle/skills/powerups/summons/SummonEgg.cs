/*
 * Hides the summon on the first frame, waits, flashes, then swaps the egg's own node for the
 * summon's.
 */
namespace kwb;

/// <summary>Keeps a summon hidden until it hatches.</summary>
public sealed class SummonEgg : Component
{
    private const int Flashes = 3;

    public Summon summon = null!;
    public Particles hatchParticles = null!;
    public FlashSprite hatchFlasher = null!;
    public float secondsToHatch;

    protected override void OnFirstFrame()
    {
        summon.Node.Hide();
        Run(Hatch());
    }

    private IEnumerator<Wait> Hatch()
    {
        yield return Wait.Seconds(secondsToHatch);
        // The flashes add to the wait: 3 of 0.2 s each, so the summon appears about 0.6 s after
        // secondsToHatch.
        for (var i = 0; i < Flashes; i++)
        {
            hatchFlasher.Flash();
            yield return Wait.Seconds(0.2f);
        }
        hatchParticles.Play();
        summon.Node.Show();
        Node.Hide();
    }
}
