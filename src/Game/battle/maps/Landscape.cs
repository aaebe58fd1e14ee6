namespace kwb;

/// <summary>The colours and scenery that several maps share. A name listed twice is scattered twice as often.</summary>
public sealed class Landscape
{
    /// <summary>The clearing, and the ground beyond it.</summary>
    public Color ground;
    public Color wilds;

    /// <summary>Broad lighter patches, and the small marks on them.</summary>
    public Color patch;
    public Color grass;
    public Color road;
    public Color roadEdge;
    public Color water;
    public Color shore;

    /// <summary>What the water is in the middle of a pond that stays bright at night, as lava does.</summary>
    public Color glow;

    /// <summary>The roads are laid with stones.</summary>
    public bool paved;

    /// <summary>What the scenery is multiplied by at night.</summary>
    public Color night;

    /// <summary>Ids under "Scenery/": what stands beyond the clearing, and what lines its edge.</summary>
    public string[] woods = [];
    public string[] undergrowth = [];

    /// <summary>Ids under "Ground/": marks are tinted with <see cref="grass"/>, flowers keep their colours.</summary>
    public string[] marks = [];
    public string[] flowers = [];

    public bool WaterGlows => glow.A > 0;

    /// <summary>The clearing is an island.</summary>
    public bool IsFlooded => wilds == water;
}
