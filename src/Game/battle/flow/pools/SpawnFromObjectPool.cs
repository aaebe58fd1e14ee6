namespace kwb;

/// <summary>Shows pooled effects and chests where its unit stands. A template wires the unit's events to it.</summary>
public sealed class SpawnFromObjectPool : Component
{
    public const int FirstChestChapter = 4;

    /// <summary>The pool tag of the unit's death effect.</summary>
    public string tagEnemyDeath = "";

    private static ObjectPooler Pools => ObjectPooler.SharedInstance;

    public void SpawnSkillChest() => ChestDropController.Instance.AddSkillChest(Position);

    /// <summary>Not in the first chapters, nor on a last night, when its skills would come too late.</summary>
    public void DropBossChest()
    {
        if (
            ChestDropController.HasSkillChests
            && StageIds.ChapterOf(SelectedMap.Stage.stageID) >= FirstChestChapter
            && LevelManager.Current is { IsLastWave: false }
            && !GameTimer.SharedInstance.IsAtLimit
        )
            SpawnSkillChest();
    }

    public void SpawnEnemyDeathFX()
    {
        var unit = Get<AIComponent>();
        DropMiniBoss();
        var remains = Pools.Spawn(
            tagEnemyDeath,
            Position,
            Node.LocalScale * new Vector2(unit is { FacesLeft: true } ? -1 : 1, 1)
        );
        if (remains?.Get<ChangingLook>() is { } look)
            Get<ChangingLook>()?.HandOn(look);
    }

    private bool DropMiniBoss()
    {
        if (Get<AIComponent>()?.bossMini is not { } mini)
            return false;
        mini.Hide();
        Pools.Spawn(BossEffects.HeadRemains, mini.Position, Node.LocalScale);
        return true;
    }

    // Nothing in the game calls what follows.

    private const string SkillChest = "SkillChest";
    private const string RiderBossDeath = "Boss_002_Death";

    public void Spawn(string objectPoolTag)
    {
        if (objectPoolTag.Contains(RiderBossDeath))
            objectPoolTag = RiderBossDeath + (DropMiniBoss() ? " 2" : " 1");
        if (objectPoolTag.Contains(SkillChest))
        {
            if (!GameTimer.SharedInstance.IsAtLimit)
                SpawnSkillChest();
            return;
        }
        if (Pools.GetPooledObject(objectPoolTag) is not { } copy)
            return;
        copy.Position = Position;
        if (copy.Tag.Contains(GAME_TAGE.Enemy))
            copy.LocalScale = Node.LocalScale.WithX(MathF.Abs(Node.LocalScale.X));
        copy.Show();
    }

    /// <summary>Does nothing: mobs leave no experience.</summary>
    public void SpawnExp(int idMob) { }
}
