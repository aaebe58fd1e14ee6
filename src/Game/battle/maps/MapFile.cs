namespace kwb;

/// <summary>
/// A map as it is written in content/maps. Places are in world units, y up; a point is "x,y", and a list of points is
/// one text with blanks between them.
/// </summary>
public sealed class MapFile
{
    /// <summary>A key of content/maps/landscapes.json.</summary>
    public string landscape = "";

    /// <summary>Varies the scattered scenery.</summary>
    public int seed;

    /// <summary>The buildings keep their lights on by day.</summary>
    public bool nightMap;

    /// <summary>
    /// The landscape in which the sun rises after the last night, and the chapter is seen from then on. Its lists are as long
    /// as the other's, and its roads paved if those are, or its trees would stand elsewhere.
    /// </summary>
    public string daylight = "";

    /// <summary>The corners of the walkable clearing. They are rounded off, and all must be in sight of its middle.</summary>
    public Vector2[] boundary = [];

    /// <summary>The clearing counts as a fence: a boss that sows its minions all over the fence needs one.</summary>
    public bool fenced;
    public Vector2 mainBase;

    /// <summary>Where the hero starts.</summary>
    public Vector2 start;

    /// <summary>How far north of him the first view looks, so that no plot there lies under the top bar.</summary>
    public float lookAhead;

    /// <summary>Each road curves through its points and begins at a spawn zone: road 0 at zone 0, and so on.</summary>
    public List<Vector2[]> roads = [];

    /// <summary>Further spawn zones without a road, numbered after the roads'.</summary>
    public Vector2[] zones = [];

    /// <summary>Where bosses appear and teleport to.</summary>
    public Vector2[] specialPoints = [];

    public List<Plot> plots = [];
    public List<Wall> walls = [];

    /// <summary>Nobody walks through a pond, nor through a thicket: an island of the landscape's woods.</summary>
    public List<Oval> ponds = [];
    public List<Oval> thickets = [];

    /// <summary>Places by picture, each an id under "Scenery/".</summary>
    public Dictionary<string, Vector2[]> scenery = [];

    /// <summary>Places by template path: hazards and zones, such as "Map/SandStorm".</summary>
    public Dictionary<string, Vector2[]> objects = [];

    /// <summary>Scenery that code looks for, by its path of names below the map.</summary>
    public Dictionary<string, Landmark> landmarks = [];

    /// <summary>Barriers over spawn zones, each shut until the first wave that comes through it.</summary>
    public Vector2[] barriers = [];

    public sealed class Plot
    {
        /// <summary>"tower", "dojo", "house" or "research".</summary>
        public string kind = "";
        public Vector2 at;

        /// <summary>The main base's level from which it can be built.</summary>
        public int unlock = 1;

        /// <summary>A tower or dojo whose levels cost a rewarded video each, and no wood.</summary>
        public bool video;
    }

    public sealed class Wall
    {
        public Vector2[] line = [];

        /// <summary>The gates' middles, on level stretches of the line. The wall is paid for at the first.</summary>
        public Vector2[] gates = [];
        public int unlock = 1;
    }

    /// <summary>The size is the two radii.</summary>
    public sealed record Oval(Vector2 at, Vector2 size);

    public sealed record Landmark(string picture, Vector2 at);
}
