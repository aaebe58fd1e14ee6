/*
 * Tries the weapons one by one against dummies at measured distances from the hero. A test equips
 * a gun, often freezes it after its first shot so that a single volley can be studied, and lets
 * time run until the effect shows. Shots are told apart by the gun id in their harm, sounds by the
 * name the audio manager has for the gun. Damage is read as what each dummy has lost.
 */
namespace Duskmere.Game.Tests;

public class ArsenalTests : FieldTest
{
    /// <summary>
    /// Inactive projectiles can still be found in the scene, so they are filtered out, as are shots
    /// without harm or from another weapon.
    /// </summary>
    private static List<Projectile> ShotsOf(int gun) =>
        Scene.FindAll<Projectile>().FindAll(shot => shot.Node.IsActive && shot.harm?.IDForCalculateTotalDamage == gun);

    /// <summary>From now on, the game time of each time that the gun is heard.</summary>
    private static List<float> Hear(int gun)
    {
        List<float> times = [];
        // The hook is assigned, not added to, so a second call takes the sound away from the list
        // of the first.
        AudioManager.Overheard = (sound, _) =>
        {
            if (sound == AudioManager.Instance.GetSoundName(gun))
                times.Add(Clock.Time);
        };
        return times;
    }

    /// <summary>
    /// Each row gives the gun, the projectiles in one volley and how many of the three enemies in
    /// the column are hurt.
    /// </summary>
    [Theory]
    [InlineData(GunId.Revolver, 1, 1)]
    [InlineData(GunId.DoubleUzi, 1, 3)]
    [InlineData(GunId.Shotgun, 3, 2)]
    [InlineData(GunId.Gatling, 1, 3)]
    [InlineData(GunId.Whip, 1, 3)]
    [InlineData(GunId.WhipOfTruth, 1, 3)]
    [InlineData(GunId.LightSavior, 1, 3)]
    [InlineData(GunId.LightConqueror, 5, 3)]
    [InlineData(GunId.Machete, 1, 3)]
    [InlineData(GunId.BloodThirster, 1, 3)]
    [InlineData(GunId.Crossbow, 1, 2)]
    [InlineData(GunId.Ultrabow, 2, 3)]
    public void AVolleyHasItsShotsIsHeardWithThemAndReachesIntoAColumn(int gun, int shots, int reached)
    {
        var heard = Hear(gun);
        EquipGun(gun);
        var damage = GunUtility.GetDamage(Hero.gun);
        // The gun freezes itself on its first shot, which keeps a second volley out of the counts.
        Hero.gun.OnShoot.Add(() => Hero.gun.freezeGun = true);
        // Lowering the health to 100 leaves room for healing, which the last check expects of
        // blades and of no other class.
        Hero.playerHealth.HP = 100;
        AIComponent[] column = [Dummy(4.5f, 0), Dummy(6, 0), Dummy(7.5f, 0)];

        RunUntil(() => ShotsOf(gun).Count > 0);
        Assert.Equal(shots, ShotsOf(gun).Count);
        // The sound must fall on the very frame in which the shots appear, and be heard once.
        Assert.Equal([Clock.Time], heard);
        RunFor(1.5f);

        Assert.Equal(reached, column.Count(enemy => Lost(enemy) > 0));
        // The nearest enemy takes at least one shot and at most the whole volley: three shots of
        // 10 damage allow 9 to 31.
        Assert.InRange(Lost(column[0]), damage - 1, damage * shots + 1);
        Assert.Equal(GunKind.Find(gun)!.Class == GunClass.Blade, Hero.playerHealth.HP > 100);
    }

    [Fact]
    public void ASwingThatIsCutOffIsNotHeard()
    {
        EquipGun(GunId.Machete);
        var (heard, swings) = (Hear(GunId.Machete), RecordShots());
        Dummy(4.5f, 0);
        // The swing has begun but its sound is still to come; changing the weapon now must silence
        // it.
        RunUntil(() => swings.Count > 0);
        EquipGun(GunId.BloodThirster);
        RunFor(0.5f);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(GunId.BlackHoleCannon, false)]
    [InlineData(GunId.NightsVeil, true)]
    public void ABlackHoleWhirlsGrindsAndBlasts(int gun, bool leavesWard)
    {
        EquipGun(gun);
        var damage = GunUtility.GetDamage(Hero.gun);
        Hero.gun.OnShoot.Add(() => Hero.gun.freezeGun = true);
        // The first dummy draws the shot, the second stands 2.2 beside it within the pull, and the
        // third is 9 away and must stay unhurt.
        var (_, caught, far) = (Dummy(6, 0), Dummy(6, 2.2f), Dummy(6, 9));
        List<float> hits = [];
        caught.enemyHealth.onHurt.Add(change => hits.Add(-change));

        RunUntil(() => caught.thisBlackhole is not null);
        // The position at the moment of capture is kept, to measure how far the hole drags the
        // enemy: 1 to 1.6 units nearer.
        var (hole, from) = (caught.thisBlackhole!, caught.Position);
        RunUntil(() => !hole.Node.IsActive);
        Assert.InRange(from.DistanceTo(hole.Position) - caught.Position.DistanceTo(hole.Position), 1, 1.6f);
        var held = caught.Position.DistanceTo(hole.Position);
        RunFor(0.3f);

        // The weapon that leaves a ward also throws the enemy outwards: one held at distance 1
        // must be beyond 1.2 after 0.3 seconds. The other weapon leaves it near.
        Assert.Equal(leavesWard, caught.Position.DistanceTo(hole.Position) > 1.2f * held);
        Assert.InRange(hits.Count, 5, 6);
        // The closing blast is worth seven of the grinding hits, each of which equals the gun's
        // damage.
        Assert.Equal(7 * hits[0], hits[^1], 0.1f);
        Assert.Equal(damage, hits[0], 0.1f);
        Assert.Equal((0, leavesWard), (Lost(far), caught.shieldBlackHole is not null));
    }

    // The engineer's wrench is left out: only a living engineer throws it.
    [Theory]
    [InlineData(GunId.Woodkeeper)]
    [InlineData(GunId.Woodkeeper + 1)]
    [InlineData(GunId.Woodkeeper + 2)]
    [InlineData(GunId.Doggo)]
    [InlineData(GunId.Veteran)]
    [InlineData(GunId.Cheerleader)]
    public void ASideKicksWeaponReachesAsFarAsItsRowSays(int gun)
    {
        var weapon = GameDataManager.sideKickDatas.weapons.Find(row => row.id == gun)!;
        Hero.gun.LoadGun(weapon, Hero);
        // The enemy stands exactly at the range in the weapon's row, so a shot that falls short
        // never hurts it and the wait fails.
        var enemy = Dummy(weapon.range[0], 0);
        RunUntil(() => Lost(enemy) > 0);
    }

    [Fact]
    public void ALightBladeCutsDownAnEnemyShot()
    {
        EquipGun(GunId.LightSavior);
        var shot = EnemyShootHelper.Take("bullet_000", Dummy(8, 0), Field + new Vector2(5, 0))!;
        // A lifetime of 99 rules out that the shot simply expires during the two seconds.
        shot.SetLifeTime(99);
        shot.Node.Show();
        RunFor(2);
        Assert.False(shot.Node.IsActive);
    }

    [Theory]
    [InlineData(GunId.Revolver, Rarity.Better, "")]
    [InlineData(GunId.Revolver, Rarity.Legend, "_excellent")]
    [InlineData(GunId.Crossbow, Rarity.Legend, "_excellent")]
    [InlineData(GunId.LightSavior, Rarity.Legend, "")]
    public void ARareWeaponItemHasItsFinerModelAndStillFires(int gun, Rarity rarity, string variant)
    {
        // The weapon slot is filled before the gun is equipped, so the rarity is known when the
        // model is loaded.
        EquipmentDataHelper.BasicEquipmentSlot[EquipmentEquipSlot.Weapon] = WireJson.Blank<EquipmentData>(it =>
            it.currentRarity = rarity
        );
        EquipGun(gun);
        var enemy = Dummy(4, 0);
        RunUntil(() => Lost(enemy) > 0, 4);
        Assert.Equal($"Guns/{gun}{variant}", Hero.gun.gunObj!.GetInChildren<SpriteRenderer>()!.Sprite!.Id);
    }
}
