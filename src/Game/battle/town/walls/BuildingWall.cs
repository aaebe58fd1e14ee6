/*
 * Keeps one level for the whole wall and hands it to the tiles and gates through RebuildPieces. A
 * purchase runs from LevelUp, which shows the card and previews the next level, to OnConfirm,
 * which raises the level with Advance and then rebuilds. LoadData reaches the saved level by
 * replaying Advance. Advance leaves the pieces' level and health alone, so a rebuild must follow
 * it.
 */
namespace kwb;

/// <summary>A wall is bought as one building, but its tiles and gates stand and fall one by one. Its own health is never a target.</summary>
public sealed class BuildingWall : BuildingBase
{
    public List<BuildingWallTile> listAllBuildTiles = [];
    public List<BuildingGate> listAllBuildingGates = [];

    public override bool IsActive => Node.IsActive && current_buildding_level > 0;

    protected override bool HasOffer => !BuildingUtils.IsHigherMainBaseLevel(this);

    /// <summary>
    /// Joined on first use and then kept, so later changes to the two lists do not reach it.
    /// </summary>
    private List<WallPiece> Pieces => field ??= [.. listAllBuildTiles, .. listAllBuildingGates];

    public override void InitData()
    {
        base.InitData();
        currentSkill = BuildingHelper.CopyPassive(BuildingSkillId.Wall);
        // Except leaves out pieces already registered, so a repeated call adds no duplicates.
        LevelManager.Current.listWalls.AddRange([.. listAllBuildTiles.Except(LevelManager.Current.listWalls)]);
        LevelManager.Current.listGates.AddRange([.. listAllBuildingGates.Except(LevelManager.Current.listGates)]);
        RebuildPieces();
    }

    public override void LoadData(int buildingLevel, int skillID)
    {
        if (skillID == 0 || currentSkill is null)
            return;
        Replay(buildingLevel, Advance);
        RebuildPieces();
    }

    public override void LevelUp(bool is_demon)
    {
        if (!HasOffer)
            return;
        PowerupHelper.ShowCard(this, LOCHelper.GetLOCText("INGAME_WALL_UPGRADE"), OnConfirm, RebuildPieces);
        // The preview changes the pieces' look and active flag but not their level or health;
        // RebuildPieces, also handed to the card, puts the current state back.
        Pieces.ForEach(piece => piece.SetDataGhost(current_buildding_level + 1));
    }

    public void OnConfirm()
    {
        Advance();
        RebuildPieces();
        Celebrate();
        EventTracking.instance.Track_InGame_Building_Skill_Up(this);
        Town.Game.battleTutorial.TutorialOnBuildingWall();
        AnnounceUpgrade();
        AnnounceBuild();
        LevelManager.Current.SaveBattleData();
    }

    public override void RestoreHP()
    {
        base.RestoreHP();
        RebuildPieces();
    }

    /// <summary>Stands the fallen pieces up again and heals the rest. By night the gates come back closed.</summary>
    public void Mend()
    {
        RebuildPieces();
        // The rebuild opens every gate, so closing them has to come after it.
        if (Battlefield.IsNight)
            listAllBuildingGates.ForEach(gate => gate.CloseGate());
    }

    /// <summary>Shields every piece from melee. The gates show it.</summary>
    public void SetInvincible(bool on) =>
        Pieces.ForEach(piece => piece.Node.Require<WallPieceCollider>().SetInvincible(on));

    /// <summary>
    /// Raises the ceiling only; current hit points stay as they are, unlike in a rebuild, which
    /// also fills them.
    /// </summary>
    public override void UpgradeMaxHP()
    {
        if (current_buildding_level == 0)
            return;
        var maxHP = GetMaxBuildingHP();
        foreach (var piece in Pieces)
            piece.health.maxHP = maxHP;
    }

    public override void RegenHP(float regenRate) { }

    public override void Rollback()
    {
        if (lastLevel == current_buildding_level)
            return;
        // The levels to take back are counted before the base rollback runs: from 3 back to 1, two
        // are undone.
        DownHeavenTalent(current_buildding_level - lastLevel);
        base.Rollback();
        RebuildPieces();
    }

    public override void UpdateProjectileCollider(bool isEnable) =>
        Pieces.ForEach(piece => piece.hitBox.Enabled = isEnable);

    protected override void OnEnable()
    {
        // Without building data there is nothing to rebuild from yet.
        if (buildingData.Count > 0)
            RebuildPieces();
    }

    private void Advance()
    {
        if (!BuildingUtils.CanUpgrade(this))
            return;
        UpdateProjectileCollider(true);
        current_buildding_level++;
        UpdateHeavenTalent(1);
        RefreshPrice();
        ActiveUpgradeZone(true);
        upgradeZone.isTrigger = false;
    }

    /// <summary>Stands every piece at the wall's level and full health.</summary>
    private void RebuildPieces()
    {
        // At level 0 the pieces are inactive and get 1 hit point, without asking for the wall's
        // maximum.
        var maxHP = current_buildding_level > 0 ? GetMaxBuildingHP() : 1;
        Pieces.ForEach(piece => piece.SetData(current_buildding_level, maxHP));
    }
}
