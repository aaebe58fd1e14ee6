namespace kwb;

/// <summary>A shot of the hero that kills flies on through one more enemy.</summary>
public class PierceOnKill : Rune
{
    protected override void Init() => WhenHeroShotKills(OnKill);

    private static void OnKill(Projectile shot, AIComponent _) => shot.piercing++;
}
