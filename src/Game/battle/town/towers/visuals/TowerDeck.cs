namespace kwb;

/// <summary>The part of a summon that stands on top of its tower, and rises with it.</summary>
public sealed class TowerDeck : Component
{
    public void RaiseTo(int level) => Node.LocalPosition = TowerBuilder.DeckOf(level);
}
