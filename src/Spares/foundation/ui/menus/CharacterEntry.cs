namespace kwb.UI;

/// <summary>Holds the hero of one entry of a <see cref="CharacterMenu"/>.</summary>
public sealed class CharacterEntry : DataUIBinding<HeroData>
{
    public override void Refresh() { }
}
