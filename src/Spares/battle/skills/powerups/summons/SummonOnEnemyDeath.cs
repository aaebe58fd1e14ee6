namespace kwb.PowerupSystem;

/// <summary>Every kill by the hero brings it a summon.</summary>
public sealed class SummonOnEnemyDeath : HeroEffect
{
    public Node summonPrefab = null!;

    protected override void OnFirstFrame()
    {
        Pool(summonPrefab, 5);
        WhenHeroKills(_ => Summon());
    }

    private void Summon()
    {
        var summon = Take(summonPrefab, Position);
        summon.SetParent(Hero.Node);
        summon.Show();
    }
}
