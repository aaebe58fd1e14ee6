namespace kwb;

/// <summary>Freezing costs a wounded enemy a share of its maximum hit points.</summary>
public sealed class DamageOnFreeze : HeroEffect {
public float percentDamage;
public float championPercentDamage;

protected override void OnFirstFrame() => When(FreezeSystem.InflictFreezeEvent, OnFreeze);

private void OnFreeze(object? sender, object? args) {
if (args is AIComponent enemy) FreezeSystem.Frostbite(enemy, enemy.Node.Tag.Contains("Champion") ? championPercentDamage : percentDamage);
}
}
