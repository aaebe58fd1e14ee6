namespace kwb;

/// <summary>A gun's numbers: its record at its level, through the hero's stats and its owner's modifiers.</summary>
public static class GunUtility
{
    private const int ProjectilePoolSize = 25;
    private const int BlackHolePoolSize = 20;

    public static bool isLoadExceleentAsset(Gun gun) =>
        gun.Kind.HasExcellentModel
        && (int?)EquipmentDataHelper.GetBasicEquipedData(EquipmentEquipSlot.Weapon)?.currentRarity > 3;

    public static float GetPlayerDamage(PlayerController player) => player.GetOwnerBaseDamage();

    public static float GetDamage(Gun gun) =>
        gun.ai_owner.ModifySendDamage(gun.ai_owner.GetOwnerBaseDamage() * gun.AtLevel(gun.gunData.damageMultiplier));

    public static float GetProjectileSpeed(Gun gun) =>
        gun.stats[StatType.ProjectileSpeed].Modify(gun.AtLevel(gun.gunData.projectilesFightSpeed));

    public static float GetProjectileSize(Gun gun) =>
        gun.ai_owner.ModifyProjectileSize(
            gun.stats[StatType.ProjectileSize].ModifyMultiplier(gun.AtLevel(gun.gunData.bulletSize))
        );

    public static float GetAreaSize(Gun gun) =>
        gun.gunData.areaSize is { } sizes
            ? gun.ai_owner.ModifyAreaSize(gun.stats[StatType.ProjectileSize].ModifyMultiplier(gun.AtLevel(sizes)))
            : 0;

    public static int GetNumberOfProjectile(Gun gun) =>
        gun.Kind.Projectiles ?? gun.ai_owner.ModifyNumberOfProjectiles(gun.AtLevel(gun.gunData.numberOfProjectiles));

    public static float GetReloadDuration(Gun gun) => Reloaded(gun, gun.AtLevel(gun.gunData.cooldown));

    /// <summary>What hurries the reload hurries this as much, or the guns that never reload would gain nothing by it.</summary>
    public static float GetShotCooldown(Gun gun) => Reloaded(gun, gun.shotCooldown);

    public static int GetPiercing(StatsHolder stats, int basePiercing)
    {
        var piercing = stats[StatType.Piercing].ModifyMultiplier(basePiercing);
        return float.IsFinite(piercing) ? Math.Max((int)piercing, 0) : 0;
    }

    public static float GetLifeTime(StatsHolder stats, float baseDuration) =>
        stats[StatType.ProjectileDuration].ModifyMultiplier(baseDuration)
        * stats[StatType.ShortGunProjectileDuration].Bvalue();

    /// <summary>A lash or a slash ends where the hero's reach does, so it has to fly on as that grows.</summary>
    private static float GetStretch(Gun gun) =>
        !gun.isCrewAttach && gun.Kind.Class is GunClass.Whip or GunClass.Blade
            ? MathF.Max(gun.stats[StatType.Player_Range].ModifyMultiplier(1), 1)
            : 1;

    public static ProjectileRecipe GetProjectileRecipe(Gun gun) =>
        new()
        {
            ai_owner = gun.ai_owner,
            objectPoolTag = gun.PoolTag,
            damage = GetDamage(gun),
            projectileSpeed = GetProjectileSpeed(gun),
            size = GetProjectileSize(gun),
            areaSize = GetAreaSize(gun),
            numOfProjectiles = GetNumberOfProjectile(gun),
            knockback = gun.AtLevel(gun.gunData.knockback),
            piercing = GetPiercing(gun.stats, gun.AtLevel(gun.gunData.piercing)),
            lifeTimeDuration = GetLifeTime(gun.stats, gun.AtLevel(gun.gunData.duration)) * GetStretch(gun),
            interval = gun.AtLevel(gun.gunData.interval),
            idSkill = gun.gunData.id,
            thisIsBow = gun.Kind.Class == GunClass.Bow,
        };

    /// <summary>Pools the gun's projectile and what that opens into. Missing templates are skipped.</summary>
    public static void AddObjectToPooler(Gun gun)
    {
        if (LoadResourcesController.Instance.LoadGunProjectileById(gun.gunData.id) is { } projectile)
            ProjectileFactory.SharedInstance.AddProjectileToPool(projectile, gun.PoolTag, ProjectilePoolSize);
        foreach (var tag in gun.Kind.Opens)
            ObjectPooler.SharedInstance.AddObject(
                tag,
                Templates.Get(BlackHoleTemplates.Folder + tag),
                BlackHolePoolSize,
                true
            );
    }

    private static float Reloaded(Gun gun, float seconds) =>
        gun.ai_owner.ModifyGunCooldown(gun.stats[StatType.ReloadRate].ModifyMultiplier(seconds));

    // Nothing in the game calls what follows.

    /// <summary>The vector from the gun to the closest enemy within range of the origin.</summary>
    public static bool TryGetDirection(Gun gun, Vector2 origin, float range, out Vector2 direction)
    {
        var enemy = AIController.SharedInstance.GetClosestAI(origin, range);
        direction = enemy is null ? Vector2.Zero : enemy.Position - gun.Position;
        return enemy is not null;
    }
}
