namespace kwb;

/// <summary>The looks of the bosses. Their pictures are in content/art/enemies/bosses.svg.</summary>
public static class BossLooks
{
    public static readonly EnemyLook[] All = [new("GloomKing", new(Motions.Walk("", 1.1f), 1.3f), 6)];
}
