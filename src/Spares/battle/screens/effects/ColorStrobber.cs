/*
 * Runs one routine from enabling to disabling, so the colours start again from the first each time
 * it is enabled.
 */
namespace kwb;

/// <summary>Steps a graphic through some colours, round and round.</summary>
public sealed class ColorStrobber : Component
{
    public Graphic? targetGraphic;
    public Color[] strobeColors = [];

    /// <summary>Real seconds.</summary>
    public float timeBetweenColors = 0.1f;

    protected override void OnEnable() => Run(Strobe());

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator<Wait> Strobe()
    {
        // An array that is empty at the start ends the loop before the remainder is taken; three
        // colours give 0, 1, 2, 0.
        for (var i = 0; strobeColors.Length > 0; i = (i + 1) % strobeColors.Length)
        {
            targetGraphic?.Color = strobeColors[i];
            yield return Wait.RealSeconds(timeBetweenColors);
        }
    }
}
