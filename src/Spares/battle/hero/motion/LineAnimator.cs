/*
 * Each enabling starts a coroutine that puts the textures on the line renderer in turn,
 * secPerFrame apart, once or in a loop.
 */
namespace kwb;

/// <summary>Flips a beam through its textures.</summary>
public class LineAnimator : Component
{
    public LineRenderer lineRenderer = null!;
    public Sprite[] textures = [];
    public float secPerFrame;
    public bool loop;

    protected override void OnEnable() => Run(Animate());

    private IEnumerator<Wait> Animate()
    {
        // With no textures the body never yields, so looping on would hang the game.
        do
        {
            foreach (var texture in textures)
            {
                lineRenderer.Sprite = texture;
                yield return Wait.Seconds(secPerFrame);
            }
        } while (loop && textures.Length > 0);
    }
}
