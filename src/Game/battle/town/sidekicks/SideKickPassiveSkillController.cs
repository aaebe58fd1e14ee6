/*
 * Holds one change of a side-kick's numbers, as a type and a value. All offers a template for each
 * row of the packaged table, named by side-kick and level; SideKickManager finds it by that name,
 * copies it and calls AttachEff, which applies the change straight away. Nothing here takes a
 * change back, so each copy is attached once.
 */
namespace kwb;

/// <summary>A passive of a side-kick: it changes one number as it is attached.</summary>
public sealed class SideKickPassiveSkillController : Component
{
    public SideKickStatChange SideKickStatChange;

    /// <summary>
    /// Templates are registered and looked up by this same name, such as
    /// PF_SideKickSkill_3300001_40.
    /// </summary>
    public static string NameOf(int id, int level) => $"PF_SideKickSkill_{id}_{level}";

    // csharpier-ignore
    public void AttachEff(SideKickController sidekick)
    {
        Node.SetParent(sidekick.Node, keepWorldTransform: false);
        var value = SideKickStatChange.value;
        // Values are percentages: 20 gives a share of 0.2, which turns a cooldown of 10 seconds
        // into 8.
        var share = value / 100;
        switch (SideKickStatChange.type)
        {
            // Raising the maximum also refills the hit points and brings a fallen side-kick back.
            case SideKickStatType.IncreaseSelfHp: sidekick.RaiseMaxHP(value); break;
            case SideKickStatType.IncreaseTeamHp: SideKickManager.Instance.HealAllSideKickBonus(value); break;
            case SideKickStatType.IncreaseSelfBaseAtk: sidekick.percentDamageIncrease += value; break;
            case SideKickStatType.IncreaseTeamBaseAtk: SideKickManager.Instance.BoostAllSideKickAtkBase(value); break;
            case SideKickStatType.IncreaseSizeBullet: sidekick.percentSizeProjectileSize += value; break;
            // Shares multiply what is there, so two of 10 percent make 1.21 times the range, while
            // the percentages added above sum to 20.
            case SideKickStatType.IncreaseSelfAtkRange: sidekick.attackRange *= 1 + share; break;
            case SideKickStatType.IncreaseRespawnTeam: sidekick.respawnTime *= 1 - share; break;
            case SideKickStatType.IncreaseSelfTimeCastSkill: sidekick.castDuration *= 1 + share; break;
            case SideKickStatType.ReduceCoolDown: sidekick.coolDown *= 1 - share; break;
            case SideKickStatType.IncreaseSelfSpeed: sidekick.agent.Speed *= 1 + share; break;
            // These are set, not added, so the last one attached counts.
            case SideKickStatType.AttachBaseEffect: sidekick.numberAffective = value; break;
            case SideKickStatType.AttachBaseEffect2: sidekick.numberAffective2 = value; break;
            case SideKickStatType.AttachBaseEffect3: sidekick.numberAffective3 = value; break;
        }
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All()
    {
        foreach (var row in GameDataManager.ReadPackaged<List<SideKickPassive>>("sidekick_passives"))
        {
            var name = NameOf(row.id, row.level);
            yield return (
                ResourcesFolderPath.FOLDER_EQUIPMENT_SKILLS + name,
                () => new Node(name).With(new SideKickPassiveSkillController { SideKickStatChange = row.effect })
            );
        }
    }
}
