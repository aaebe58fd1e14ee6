namespace Duskmere.Testing;

/// <summary>
/// By night, keeps the enemy nearest to the main base within gun range while staying out of reach of bodies, shots,
/// warning circles and harmful ground. In a lull it gathers the loot.
/// </summary>
public sealed class Fighting : IHabit
{
    /// <summary>World units ahead at which a way is judged, and the seconds that they take.</summary>
    private const float Stride = 2.5f,
        StrideTime = 0.3f;

    /// <summary>The distance kept from an enemy, at full health and at none.</summary>
    private const float BoldBerth = 4.5f,
        WaryBerth = 8;
    private const float ShotBerth = 2,
        GroundBerth = 3,
        RingBerth = 2.5f;
    private const float LootRange = 10;

    /// <summary>How far from the main base the hero goes to meet an enemy; beyond, he would fight without the towers.</summary>
    private const float Leash = 24;

    /// <summary>Seconds without a kill after which he goes to the enemy, wherever it is.</summary>
    private const float StandoffTime = 8;

    /// <summary>Seconds without a kill after which even one who trusts the town goes to see what it cannot reach.</summary>
    private const float StalemateTime = 40;
    private const int LastFew = 4;

    /// <summary>With nobody so near the main base he runs for what lies out.</summary>
    private const float PrizeGuard = 10;

    /// <summary>How far a dash takes him and how wide it cuts, and the enemies that are worth one.</summary>
    private const float DashLength = 6,
        DashWidth = 3;
    private const int DashCrowd = 3;

    /// <summary>A clumsy player's answer comes so late, and of each so many seconds he thinks of none in the second half.</summary>
    private const float ClumsyDelay = 0.8f,
        ClumsyRhythm = 4;

    private readonly record struct Area(Vector2 At, float Reach);

    private readonly Queue<(float Due, Vector2 Way)> lateWays = [];
    private Dictionary<Node, Vector2> lastSeen = [];
    private int kills,
        killsAtDusk;
    private float lastKillAt;

    public bool TryAct(Bot bot)
    {
        if (!Bot.IsInBattle)
            return false;
        var (hero, level) = (bot.Game.Hero, bot.Game.Level);
        if (kills != MapInitializer.instance.EnemyKilled || !level.nightMode)
            (kills, lastKillAt) = (MapInitializer.instance.EnemyKilled, Clock.Time);
        if (!level.nightMode)
        {
            killsAtDusk = kills;
            return false;
        }
        if (Clock.Scale == 0 || hero.playerHealth.isDead || bot.IsIdle)
            return true;

        var enemies = AIController.aiComponents.FindAll(enemy => enemy.IsActive && !enemy.IsAway);
        if (enemies.Count > 0 && (kills - killsAtDusk) * 3 >= level.currentWaveDataSpawn.Sum(row => row.totalSpawn))
            bot.Notice("Night");
        int inRange = enemies.Count(enemy => enemy.Position.DistanceTo(hero.Position) < hero.GetAttackrange());
        if (inRange > 0 && Scene.Sole<UltimateSkillController>() is { IsReady: true })
            bot.Game.PushKey(bot.Game.HasOnlyGamepad ? Key.PadEast : Key.Space);

        var threats = Threats(hero, enemies);
        // Where nothing falls for a while he minds his steps: a gate is narrower than what he runs before he thinks.
        float lateness =
            Clock.Time - lastKillAt >= StandoffTime ? 0
            : bot.IsClumsy ? ClumsyDelay
            : bot.Lateness;
        if (bot.IsClumsy && lateness > 0 && Clock.Time % ClumsyRhythm >= ClumsyRhythm / 2)
        {
            // He asks for no way while he stands, or his legs would take him for stuck and turn back.
            bot.Legs.Go(Late(Vector2.Zero, lateness));
            return true;
        }
        var wish =
            StandsAside(bot, level) ? WayOut(hero, enemies)
            : Goal(hero, level, enemies) is { } goal ? bot.Legs.WayTo(goal.At, goal.Reach).Normalized
            : Vector2.Zero;
        if (!StandsAside(bot, level) && DashWay(hero, enemies) is { } dash)
        {
            bot.Legs.Go(dash);
            bot.Game.PushKey(Input.Latest.Keys | (bot.Game.HasOnlyGamepad ? Key.PadWest : Key.E));
            return true;
        }
        var home = level.mainBuilding.Position;
        var way = Legs.Ways.Prepend(Vector2.Zero).MaxBy(Appeal);
        bot.Legs.Go(lateness > 0 ? Late(way, lateness) : way);
        return true;

        float Appeal(Vector2 way)
        {
            var heading = way.Normalized;
            var spot = hero.Position + heading * Stride;
            float appeal = wish == Vector2.Zero ? -0.2f * heading.Length() : Vector2.Dot(heading, wish);
            if (heading != Vector2.Zero && heading != wish)
            {
                // Room to run on keeps him out of corners.
                appeal -= Legs.IsOpen(hero.Position + heading) ? 0 : 20;
                appeal -= Legs.IsOpen(spot) ? 0 : 2;
                appeal -= Legs.IsOpen(spot + heading * Stride) ? 0 : 0.5f;
                appeal -= 0.01f * spot.DistanceTo(home);
            }
            foreach (var threat in threats)
                appeal -= 8 * MathF.Pow(MathF.Max(0, 1 - threat.At.DistanceTo(spot) / threat.Reach), 1.5f);
            return appeal;
        }
    }

    private bool StandsAside(Bot bot, LevelManager level) =>
        (
            bot.IsHiding
            || bot.TrustsTheTown
                && GameDataManager.IsCampaign
                && level.currentWave == level.totalWave
                && bot.Score.Chapters[^1].Nights.Count(night => night.Wave == level.currentWave) < 2
        )
        && Clock.Time - lastKillAt < StalemateTime;

    /// <summary>Through the thickest crowd, or a big one, if there is any in reach.</summary>
    private static Vector2? DashWay(PlayerController hero, List<AIComponent> enemies)
    {
        if (hero.Node.GetInChildren<ShadowClonePassive>() is not { IsReady: true })
            return null;
        var way = Legs.Ways.MaxBy(Worth);
        return Worth(way) >= DashCrowd ? way : null;

        int Worth(Vector2 way)
        {
            var stretch = way.Normalized * DashLength;
            return Legs.IsOpen(hero.Position + stretch)
                ? enemies
                    .Where(enemy => IsNear(enemy.Position - hero.Position, stretch))
                    .Sum(enemy => enemy.enemyType == EnemyType.Mob ? 1 : DashCrowd)
                : 0;
        }

        static bool IsNear(Vector2 enemy, Vector2 stretch) =>
            enemy.DistanceTo(stretch * Math.Clamp(Vector2.Dot(enemy, stretch) / stretch.LengthSquared(), 0, 1))
            < DashWidth;
    }

    /// <summary>Keeps every enemy out of his gun's range.</summary>
    private static Vector2 WayOut(PlayerController hero, List<AIComponent> enemies) =>
        enemies.MinBy(enemy => enemy.Position.DistanceTo(hero.Position)) is { } nearest
        && nearest.Position.DistanceTo(hero.Position) < hero.GetAttackrange() + Stride
            ? (hero.Position - nearest.Position).Normalized
            : Vector2.Zero;

    /// <summary>What he chose a moment ago.</summary>
    private Vector2 Late(Vector2 way, float seconds)
    {
        lateWays.Enqueue((Clock.Time + seconds, way));
        var late = Vector2.Zero;
        while (lateWays.TryPeek(out var next) && next.Due <= Clock.Time)
            late = lateWays.Dequeue().Way;
        return late;
    }

    /// <summary>Where he would like to be; null if he is there.</summary>
    private Area? Goal(PlayerController hero, LevelManager level, List<AIComponent> enemies)
    {
        var home = level.mainBuilding.Position;
        bool isPressed = enemies.Exists(enemy => enemy.Position.DistanceTo(home) < PrizeGuard && !enemy.targetPlayer);
        if (
            !isPressed
            && Scene.FindAll<PowerupPickup>().MinBy(prize => prize.Position.DistanceTo(hero.Position)) is { } prize
        )
            return new Area(prize.Position, 1);
        // The hero's own distance counts a little, or he would run to and fro between two roads.
        var target = enemies.MinBy(enemy =>
            enemy.Position.DistanceTo(home) + 0.5f * enemy.Position.DistanceTo(hero.Position)
        );
        // With the night's last few he does not wait: some never leave their spot.
        bool isMoppingUp = enemies.Count <= LastFew && level.currentWaveDataSpawn.TrueForAll(row => row.isSpawned);
        bool isDue =
            target is not null
            && (isMoppingUp || target.Position.DistanceTo(home) < Leash || Clock.Time - lastKillAt > StandoffTime);
        if (isDue && target!.Position.DistanceTo(hero.Position) > hero.GetAttackrange() - 2)
            return new Area(target.Position, hero.GetAttackrange() - 3);

        var loot = Scene
            .FindAll<Pickup>()
            .Where(item => item is { isAllowPickup: true, picking: false })
            .Concat<Component>(Scene.FindAll<Crate>())
            .MinBy(item => item.Position.DistanceTo(hero.Position));
        if (loot?.Position.DistanceTo(hero.Position) < (isDue ? LootRange / 2 : LootRange * 2))
            return new Area(loot.Position, 1);
        if (isDue || target is null)
            return null;
        var post = home + (target.Position - home).Normalized * (Leash - hero.GetAttackrange());
        return post.DistanceTo(hero.Position) > Stride ? new Area(post, 1) : null;
    }

    private List<Area> Threats(PlayerController hero, List<AIComponent> enemies)
    {
        float berth = float.Lerp(WaryBerth, BoldBerth, hero.playerHealth.HP / hero.playerHealth.maxHP);
        var seen = new Dictionary<Node, Vector2>();
        // However wary, he must come near enough to shoot a giant that never moves.
        float most = hero.GetAttackrange() - 2;
        var threats = enemies.ConvertAll(enemy => new Area(
            Ahead(enemy.Node, StrideTime),
            MathF.Min(berth + enemy.size - 1, most)
        ));
        foreach (var shot in Physics.OverlapCircle(hero.Position, 12, Layers.EnemyProjectile))
        foreach (float seconds in new[] { StrideTime / 2, StrideTime, StrideTime * 2 })
            threats.Add(new Area(Ahead(shot.Node, seconds), ShotBerth));
        foreach (var root in Scene.Roots)
            LookForMarks(root);
        lastSeen = seen;
        return threats;

        // One walk for all kinds, since a night's bot spends most of its time on these searches.
        void LookForMarks(Node node)
        {
            if (!node.ActiveSelf)
                return;
            if (node.Name is EnemyEffects.RedCircle or EnemyEffects.LandingMark)
                threats.Add(new Area(node.Position, node.LocalScale.X * EnemyEffects.RedCircleRadius + 3));
            else if (node.Name is EnemyEffects.Reach)
                threats.Add(new Area(node.Position, node.Scale.Y + RingBerth));
            for (int i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is MolotovBurn { IsHostile: true } or EHSpike)
                    threats.Add(new Area(node.Position, GroundBerth));
            }
            for (int i = 0; i < node.Children.Count; i++)
                LookForMarks(node.Children[i]);
        }

        Vector2 Ahead(Node mover, float seconds)
        {
            var now = seen[mover] = mover.Position;
            return now + (now - lastSeen.GetValueOrDefault(mover, now)) * (seconds / Bot.ReactionTime);
        }
    }
}
