namespace kwb;

/// <summary>Where crates, power-ups and the pile of wood may lie: in sight, and where the hero gets by foot.</summary>
public static class Clearing
{
    /// <summary>World units by which a palisade hides the ground behind it.</summary>
    private const float WallHeight = 2;

    /// <summary>From the foot of a lantern or the like: what lies behind it.</summary>
    private static readonly Rect PropRoom = Rect.Between(new(-1.8f, 0), new(1.8f, 3));

    public static bool Has(Vector2 place) =>
        IsFree(place)
        && IsFree(place - new Vector2(0, WallHeight))
        && Navigation.CanWalk(Battlefield.Hero.Position, place)
        && !LevelManager.Current.scenery.Exists(prop => PropRoom.Contains(place - prop))
        && !LevelManager.Current.Node.Require<SeeThrough>().Hides(place);

    private static bool IsFree(Vector2 place) => Navigation.NearestWalkable(place) == place;
}
