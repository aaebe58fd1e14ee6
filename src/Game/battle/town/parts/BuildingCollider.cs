/*
 * Carries a building through its fall and return. The health's onDeath calls Fall, which puts the
 * ruin in the building's place and, for an equipped building, first arranges a revival. Revive
 * undoes this through ReviveWithTownMod, then makes the building untouchable for a while. The
 * effect nodes are kept here so that they can be taken away again.
 */
namespace kwb;

/// <summary>A building's body in the night: it takes contact damage, falls into ruin and may be rebuilt.</summary>
public sealed class BuildingCollider : AllyCollider
{
    private const float AutomaticReviveDelay = 0.1f;
    private static readonly Vector2 InvincibleOffset = new(0, 0.7f);

    public BuildingBase building = null!;

    /// <summary>The ruin. It moves out from under the building when that falls, so that it can show while the building is hidden.</summary>
    public Node buildingBreak = null!;

    private Node? invicibleVFX,
        feverVFX;
    /// <summary>
    /// Counts those who want the flames: two on and one off leave 1, so they stay. Each call with
    /// true needs one with false.
    /// </summary>
    private int flames;

    public override bool IsApplyCollisionDamage() => building.IsActive;

    public override void SpawnHitBlood() => ObjectPooler.SharedInstance.Spawn(TownEffects.BuildingHitPool, Position);

    public override void AdditionOnUpdateNightMode()
    {
        var chill = Town.Bonus.chillBonus;
        if (chill.active_chill_on_tower && building is BuildingTower { current_buildding_level: > 0 })
            AIController.SharedInstance.ActionOnEnemiesInArea(Position, chill.radius_chill_on_tower, Chill);
        building.DrawEnemies();
    }

    public void ReviveWithTownMod()
    {
        // Withdrawn so that no offer is left for a building that stands again.
        Town.Game.WithdrawBuildingRevive(building);
        ClearRuin();
        Node.Show();
        building.RestoreHP();
    }

    public void ClearRuin()
    {
        // Must be asked before the ruin is hidden: only a building with its ruin showing rises
        // again.
        if (buildingBreak.IsActive)
            TownEffects.Rise(building.Look, 2.8f);
        buildingBreak.Hide();
    }

    public override void SetInvincible(bool on)
    {
        base.SetInvincible(on);
        var scale = building.buildingType == BUILDING_TYPE.MAIN_BASE ? 8 : 5;
        // Follows isInvincible as the base leaves it, not the argument.
        Town.SetEffect(ref invicibleVFX, isInvincible, TownEffects.Invincible, Node, InvincibleOffset, scale);
    }

    /// <summary>Sets it aflame or takes that back. The flames go out with the last who wanted them.</summary>
    public void SetFeverVFX(bool on)
    {
        flames += on ? 1 : -1;
        Town.SetEffect(ref feverVFX, flames > 0, TownEffects.Fever, Node, Vector2.UnitY, 2);
    }

    protected override void OnCreate() => health.onDeath.Add(Fall);

    protected override void OnContactHit(AIComponent enemy)
    {
        base.OnContactHit(enemy);
        building.OnHurtByCollistion(enemy);
    }

    private void Chill(AIComponent enemy) => enemy.OnChill(building.trackingID);

    private void Fall()
    {
        // A wall gets no ruin, sound or revival here.
        if (building is BuildingWall)
            return;
        if (building is EquippedBuilding)
            ArrangeRevival();
        building.UpdateProjectileCollider(false);
        // The main base loses only its look; this does not hide its node.
        if (building is BuildingMainBase mainBase)
            mainBase.Look.Hide();
        else
            Node.Hide();
        buildingBreak.SetParent(Node.Parent);
        buildingBreak.Show();
        TownEffects.Sink(building.Look);
        AudioManager.Instance.PlaySoundAt(SoundName.Tower_Explode, Position, carries: true);
        if (building is EquippedBuilding)
            LevelManager.Current.CheckEndGameMeteorFall();
    }

    private void ArrangeRevival()
    {
        // A won roll revives after 0.1 seconds without an offer, even if the building was revived
        // before. Otherwise the offer needs a token and a building whose hasBeenRevived is unset.
        // Revive sets that flag on both paths, so an automatic return also rules out an offer
        // while it stands.
        if (Chance.Roll(Town.Game.buildingReviveRate))
            Alarm.After(AutomaticReviveDelay, Revive);
        else if (!building.hasBeenRevived && GameDataManager.LoginData.reviveToken > 0)
            Town.Game.AddReviveBuildingCallback(Revive, building.currentSkill?.GetSprite(), building);
    }

    private void Revive()
    {
        ReviveWithTownMod();
        building.OnRevive();
        building.hasBeenRevived = true;
        EventTracking.instance.Track_Building_Rebuild(building);
        SetUntouchable(true);
        Alarm.After(Town.Game.buildingReviveChecking.GetImmortalTime(), () => SetUntouchable(false));
    }

    private void SetUntouchable(bool untouchable)
    {
        SetInvincible(untouchable);
        // At level 0 the projectile collider stays off even when the protection ends.
        building.UpdateProjectileCollider(!untouchable && building.current_buildding_level > 0);
    }
}
