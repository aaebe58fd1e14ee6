namespace kwb;

/// <summary>The same watch for a hero above half its hit points.</summary>
public class OnPlayerHPAboveHalf : OnPlayerHPBelowHalf
{
    protected override bool IsPastHalf(float share) => share > 0.5f;
}
