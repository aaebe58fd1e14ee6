namespace kwb;

/// <summary>Notices when the hero's mushroom, which raises no event, starts or ends.</summary>
public struct MushroomWatch()
{
    private float seen = 1;

    /// <summary>The factor on a shot's size.</summary>
    public readonly float Growth => seen == 1 ? 1 : 1.5f;

    public bool Changed()
    {
        var before = seen;
        seen = Battlefield.Hero.mushroomBonus;
        return seen != before;
    }
}
