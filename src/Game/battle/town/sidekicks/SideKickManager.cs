/*
 * Turns the player's saved slots into a team that follows the hero. OnCreate copies the owned
 * side-kicks from the game data and then records the slots against them; SpawnCrews takes one
 * pooled controller for each recorded slot and puts it into listSideKick, through which the
 * team-wide heals, boosts and moves work. The passives come a few seconds later: first each
 * member's own milestones, then those of the whole collection, carried by the first member. The
 * slot lists are filled before SpawnCrews runs, or it brings nobody.
 */
namespace kwb;

/// <summary>Brings the equipped side-kicks into the battle, and does what concerns all of them at once.</summary>
public sealed partial class SideKickManager : SingletonMono<SideKickManager>
{
    /// <summary>The passives of every such level work from the collection, equipped or not.</summary>
    public const int CollectionLevelStep = 40;

    private const float SpawnRadius = 5;
    /// <summary>
    /// Seconds from the spawning to the passives.
    /// </summary>
    private const float PassiveDelay = 5;

    /// <summary>The distance between two side-kicks that a jump pad sets down.</summary>
    private const float RowSpacing = 0.5f;

    /// <summary>
    /// Those that did spawn, in slot order; the first carries the collection's passives.
    /// </summary>
    public readonly List<SideKickController> listSideKick = [];
    public readonly Dictionary<int, SideKickController> sidekicksDict = [];

    /// <summary>The equipped side-kicks in slot order, and their levels.</summary>
    private readonly List<int> sideKickId = [],
        sideKickLevel = [];

    /// <summary>All the owned side-kicks, and their levels.</summary>
    private readonly List<int> sideKickIdHave = [],
        sideKickLevelHave = [];

    /// <summary>
    /// Set once the collection's passives are attached, and not cleared again by this manager, so a
    /// second call cannot add them twice.
    /// </summary>
    private bool checkInitStat;

    public static Vector2 GetRandomPointInCircle(Vector2 center, float radius) => center + Chance.InCircle * radius;

    /// <summary>Sends the team home, and brings the one that the player has now as a battle that loads would.</summary>
    public static bool Rebind()
    {
        Instance.Node.Destroy();
        Instance.SpawnCrews(Battlefield.Hero.Position);
        return true;
    }

    /// <summary>A level without a passive attaches nothing.</summary>
    public static bool LoadPassiveSkill(int lv, int id, SideKickController target)
    {
        var passive = LoadResourcesController.Instance.LoadPrefEquipmentSkillByName(
            SideKickPassiveSkillController.NameOf(id, lv)
        );
        // The copy applies its change at once, as it is attached. The result tells the side-kick
        // whether to note the level as applied; a level without a passive is looked up again next
        // time.
        passive?.Copy(target.Node).Require<SideKickPassiveSkillController>().AttachEff(target);
        return passive is not null;
    }

    public void ProcessSlot(int slotId) => RecordSlot(slotId, level: null);

    public void SpawnCrews(Vector2 center)
    {
        // A slot that fails logs it and is skipped, and the others still spawn.
        for (var i = 0; i < sideKickId.Count; i++)
            SpawnCrew(center, i);
        if (listSideKick.Count == 0)
            return;
        Alarm.After(PassiveDelay, LoadPassiveAllSideKick, owner: this);
        Alarm.After(PassiveDelay, LoadAllPassive, owner: this);
    }

    public void LoadPassiveAllSideKick()
    {
        // By id: a side-kick that failed to spawn leaves the two lists out of step.
        foreach (var unit in listSideKick)
            unit.LoadPassive(sideKickLevel[sideKickId.IndexOf(unit.iDSideKick)]);
    }

    public void LoadAllPassive()
    {
        // A passive that changes only its carrier benefits the first member alone; the team-wide
        // ones reach everybody through this manager.
        if (listSideKick is [var first, ..])
            LoadPassive(first);
    }

    /// <summary>Attaches the collection's passives, once in a battle.</summary>
    public void LoadPassive(SideKickController target)
    {
        if (checkInitStat)
            return;
        checkInitStat = true;
        foreach (var (id, level) in sideKickIdHave.Zip(sideKickLevelHave))
        {
            // An owned side-kick at level 95 gives its passives of levels 40 and 80, one at level
            // 39 none.
            for (var lv = CollectionLevelStep; lv <= Math.Min(level, SideKickRules.MaxLevel); lv += CollectionLevelStep)
                LoadPassiveSkill(lv, id, target);
        }
    }

    /// <summary>
    /// The living are filled up too; for the fallen this also ends the wait for their respawn.
    /// </summary>
    public void ReviveAllSidekick() => listSideKick.ForEach(SetData);

    public void SetPosition(Vector2 pos, bool activeAgent, float delay) =>
        Run(SetPositionWithDelay(pos, activeAgent, delay));

    /// <summary>Raises everyone's maximum hit points by a percentage, and fills them.</summary>
    public void HealAllSideKickBonus(float value) => listSideKick.ForEach(unit => unit.RaiseMaxHP(value));

    public void BoostAllSideKickAtkBase(float value) =>
        listSideKick.ForEach(unit => unit.percentDamageIncrease += value);

    public void HealAllSideKick(float hpHealing)
    {
        foreach (var unit in listSideKick)
        {
            // The fallen get nothing, since hit points alone would not undo the rest of their
            // death, such as the respawn bar and the alarm.
            if (!unit.health.isDead)
                unit.health.HealingHP(hpHealing);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (GameDataManager.Instance?.sideKickDataRespone?.data is not { } state)
        {
            Log.Error("GameDataManager sideKickDataRespone is null!");
            return;
        }
        if (state.SideKickData is not { sideKickSlots: { } slots, SideKicks: var owned })
        {
            Log.Error("SideKick slots data is null!");
            return;
        }
        // The owned lists come before the slots, because RecordSlot looks up each slot's level in
        // them.
        sideKickIdHave.AddRange(owned.Select(sideKick => sideKick.SideKickid));
        sideKickLevelHave.AddRange(owned.Select(sideKick => sideKick.level));
        ProcessSlot(slots.slot1);
        ProcessSlot(slots.slot2);
        ProcessSlot(slots.slot3);
    }

    private static SideKickData? DataOf(int id) =>
        GameDataManager.sideKickDatas.listSideKick.Find(row => row.sideKickId == id);

    private static void SetData(SideKickController crew)
    {
        if (DataOf(crew.iDSideKick) is null)
            Log.Error($"SideKick data not found for ID: {crew.iDSideKick}");
        else
            crew.LoadReive();
    }

    private void RecordSlot(int slotId, int? level)
    {
        if (slotId < SideKickId.Lowest)
            return;
        // A slot counts only if its side-kick is owned. Both slot lists grow together, so one
        // index serves for the id and the level.
        var owned = sideKickIdHave.IndexOf(slotId);
        if (owned < 0)
        {
            Log.Warning($"SideKick not found for ID: {slotId}");
            return;
        }
        sideKickId.Add(slotId);
        sideKickLevel.Add(level ?? sideKickLevelHave[owned]);
    }

    private void SpawnCrew(Vector2 center, int index)
    {
        // The table row, the stats for the level and a pooled node must all be found; nothing
        // joins the team before that.
        var (id, level) = (sideKickId[index], sideKickLevel[index]);
        var position = GetRandomPointInCircle(center, SpawnRadius);
        if (DataOf(id) is not { } data)
            Log.Warning($"SideKick data not found for ID: {id}");
        else if (SidekickDataStat.ShareInstance.Find(id, level) is not { } stat)
            Log.Warning($"Side-kick {id} has no stats for level {level}");
        else if (ObjectPooler.SharedInstance.GetPooledObject(data.sideKickName)?.Get<SideKickController>() is { } crew)
            InitializeCrew(crew, position, data, stat, index);
        else
            Log.Error("Failed to spawn crew for: " + data.sideKickName);
    }

    private void InitializeCrew(SideKickController crew, Vector2 position, SideKickData data, DataStat stat, int index)
    {
        // The team hangs under this node, so Rebind takes it along when it destroys the node.
        crew.Node.SetParent(Node);
        (crew.Position, crew.Node.LocalScale) = (position, Vector2.One);
        crew.Node.Show();
        // Sets the id by which the levels are looked up later, and the base numbers, which would
        // overwrite passives attached before it.
        crew.SetStandPosition(data, stat);
        // Places lie 120 degrees apart, so indices 0, 1 and 2 stand at 0, 240 and 480 degrees, the
        // last being the same as 120.
        crew.TakePlace(2 * index);
        listSideKick.Add(crew);
        sidekicksDict[data.sideKickId] = crew;
    }

    private IEnumerator<Wait> SetPositionWithDelay(Vector2 pos, bool activeAgent, float delay)
    {
        for (var i = 0; i < listSideKick.Count; i++)
        {
            var unit = listSideKick[i];
            // The wait comes before each one, so they land one after another: with a delay of 0.2,
            // the third moves after 0.6 seconds, 1 unit to the right of the first.
            yield return Wait.Seconds(delay);
            // While this is set, the side-kick skips its own following and its day and night
            // behaviour, which would otherwise walk it away.
            unit.activeOnJumpad = !activeAgent;
            unit.Position = unit.standPosition = pos + new Vector2(RowSpacing * i, 0);
            unit.agent.Enabled = activeAgent;
            unit.index = i;
        }
    }
}
