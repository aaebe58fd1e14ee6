namespace Duskmere.Testing;

/// <summary>
/// What hurt the hero by night, how fast, and since when he could have seen it coming. A sign is what shows where the hit
/// will land: a mark, a ring or a fire on the ground under his feet, a shot on its way, or an enemy beside him who strikes
/// with his hands. One who bursts or pounds is no sign of that himself.
/// </summary>
public sealed class Wounds
{
    /// <summary>The seconds within which a fall from full health is sudden, and for which a sign must have stood.</summary>
    private const float Sudden = 0.3f,
        Notice = 0.5f;

    /// <summary>How near his attacker's body or shot was at the last look, if it touches him now.</summary>
    private const float Touch = 4;

    private const float BeamLength = 26;

    /// <summary>Of an enemy's damage. His blow deals a tenth; what does more is something else, of which he is no sign.</summary>
    private const float HardestBlow = 0.15f;

    /// <summary>What a mark's edge may miss him by.</summary>
    private const float Slack = 0.3f;

    private readonly record struct Hit(float Time, float Share, string By, float Warned);

    /// <param name="Life">Of its owner: a pooled one comes back as another.</param>
    private readonly record struct Sign(Node Node, IAI? Owner, int Life);

    private readonly record struct Sight(float Reach, float Since);

    private readonly Dictionary<string, (float Lives, float Unseen)> causes = [];
    private readonly List<Hit> recent = [];
    private Dictionary<Sign, Sight> inSight = [];
    private PlayerController? hero;
    private float lost,
        lastWhole;

    /// <summary>Each from full health to none within 0.3 s, such as "8-6: Quaker 140%, seen for 2.1 s".</summary>
    public List<string> SuddenFalls { get; } = [];

    /// <summary>Those of them whose signs would have let him live.</summary>
    public int UnseenFalls { get; private set; }

    /// <summary>In whole healths, and how much of that came without a sign that had stood for half a second.</summary>
    public IEnumerable<string> Told =>
        causes
            .OrderByDescending(cause => cause.Value.Lives)
            .Select(cause => $"{cause.Key} {cause.Value.Lives:0.0}, unseen {cause.Value.Unseen:0.0}");

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        if (Scene.Sole<GameController>()?.hero is var now && now != hero)
        {
            hero = now;
            inSight.Clear();
            hero?.playerHealth.onHurt.Add(change => lost = -change);
            hero?.onStruck.Add(Note);
        }
        if (hero is null || !Bot.IsInBattle)
            return;
        var (before, view) = (inSight, Battlefield.Screen);
        inSight = [];
        foreach (var (node, owner, reach) in Signs().Where(sign => view.Contains(sign.Node.Position)))
        {
            var sign = new Sign(node, owner, owner is AIComponent enemy ? enemy.Life : 0);
            var since = before.TryGetValue(sign, out var sight) ? sight.Since : Clock.Time;
            inSight[sign] = new Sight(reach, since);
        }
        if (!hero.playerHealth.isDamaged)
            lastWhole = Clock.Time;
    }

    private static IEnumerable<(Node Node, IAI? Owner, float Reach)> Signs()
    {
        foreach (var enemy in AIController.aiComponents)
        {
            if (!enemy.IsActive)
                continue;
            if (EnemyEffects.ReachOf(enemy) is { IsActive: true } ring)
                yield return (ring, enemy, ring.Scale.Y);
            else
                yield return (enemy.Node, enemy, Touch);
        }
        foreach (var hazard in Scene.FindAll<Hazard>())
            yield return (hazard.Node, null, Touch);
        foreach (var aura in Scene.FindAll<SkillEnemyHealing>())
            yield return (aura.Node, null, aura.range);
        foreach (var beam in Scene.FindAll<AimedBeam>())
            yield return (beam.Node, null, BeamLength);
        foreach (var fire in Scene.FindAll<MolotovBurn>().Where(fire => fire.IsHostile))
            yield return (fire.Node, fire.ai_owner, fire.offsetDistance);
        foreach (var shot in Scene.FindAll<Projectile>().Where(shot => !shot.HitsEnemies))
            yield return (shot.Node, shot.ai_owner, Touch);
        foreach (var mark in ObjectPooler.SharedInstance.Node.Children.Where(node => node.IsActive))
        {
            if (mark.Name is EnemyEffects.RedCircle)
                yield return (mark, null, mark.Scale.X * EnemyEffects.RedCircleRadius);
            else if (mark.Name is EnemyEffects.LandingMark or BossEffects.WebCircle or "Toll" or "Mine")
                yield return (mark, null, mark.Scale.X);
        }
    }

    private void Note(IAI? attacker)
    {
        var health = hero!.playerHealth;
        if (health.isDead || !Battlefield.IsNight)
            return;
        // A mark, a shot and one who bursts are gone in the moment in which they strike, but for their place.
        var (sign, sight) = inSight
            // A beam or a flame on him is nobody's blow, so any sign over him may be its own.
            .Where(seen => attacker is null || seen.Key.Owner is null || seen.Key.Owner == attacker)
            .Where(seen => seen.Key.Node.Position.DistanceTo(hero.Position) <= seen.Value.Reach + Slack)
            .Where(seen =>
                seen.Key.Node.Get<AIComponent>() is not { } body || lost <= HardestBlow * body.damageToPlayer
            )
            .DefaultIfEmpty()
            .MinBy(seen => seen.Value.Since);
        var by = attacker is AIComponent { kind: { } kind } ? kind.asset : sign.Node?.Name ?? "nobody";
        var hit = new Hit(Clock.Time, lost / health.maxHP, by, sign.Node is null ? 0 : Clock.Time - sight.Since);
        var (lives, unseen) = causes.GetValueOrDefault(by);
        causes[by] = (lives + hit.Share, unseen + (hit.Warned < Notice ? hit.Share : 0));

        recent.RemoveAll(old => old.Time < Clock.Time - Sudden);
        recent.Add(hit);
        if (health.HP > lost || lastWhole < Clock.Time - Sudden)
            return;
        var signed = recent.Where(old => old.Warned >= Notice).Sum(old => old.Share);
        UnseenFalls += signed < 1 ? 1 : 0;
        var level = LevelManager.Current!;
        var parts = recent
            .GroupBy(old => old.By)
            .Select(part =>
                $"{part.Key} {part.Sum(old => old.Share):0%}, seen for {part.Min(old => old.Warned):0.0} s"
            );
        SuddenFalls.Add($"{StageIds.ChapterOf(level.currentStageID)}-{level.currentWave}: {string.Join("; ", parts)}");
        recent.Clear();
    }
}
