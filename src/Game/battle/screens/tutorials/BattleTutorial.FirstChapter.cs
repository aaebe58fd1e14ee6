using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace kwb.Tutorials;

// The first chapter teaches one thing a day: moving and the main base, a tower, a dojo, upgrading, the trader.
public sealed partial class BattleTutorial
{
    private const int WoodPerPiece = 10;
    private const int PiecesRoundThePile = 14;
    private const float RisingTime = 1.2f;

    /// <summary>From the hero, the reach of what he picks up with a step or two.</summary>
    private const float AtHand = 3;
    private static readonly Vector2 WoodPile = new(3, 25);

    public void TutorialBattle_Chap1()
    {
        if (!Advance(BATTLE_TUTORIAL_1_TRADER_END))
            return;
        switch (Step)
        {
            case BATTLE_TUTORIAL_1_MOVE:
                Game.moveTutorialPanel.Show();
                Game.startWaveButton.Hide();
                LockBuildingByTutorial();
                break;
            case BATTLE_TUTORIAL_1_WOOD_DROP:
                Report("tut_move_c1_w1");
                Game.startWaveButton.Hide();
                LockBuildingByTutorial();
                levelManager.ShowTextTut("Collect WOOD!");
                break;
            case BATTLE_TUTORIAL_1_BUILD_MAIN_BASE:
                Report("tut_wood_c1_w1");
                TeachMainBase();
                break;
            case BATTLE_TUTORIAL_1_BUILD_MAIN_BASE_END:
                CloseLesson("tut_main_base_c1_w1", [0, 1, 2]);
                break;
            case BATTLE_TUTORIAL_1_BUILD_TOWER:
                LockBuildingByTutorial();
                Say([3, 4, 5], () => TeachPlot(BUILDING_TYPE.TOWER, "Build Defense Tower to protect your base"));
                break;
            case BATTLE_TUTORIAL_1_BUILD_TOWER_END:
                CloseLesson("tut_archer_tower_c1_w2", [6]);
                break;
            case BATTLE_TUTORIAL_1_BUILD_DOJO:
                LockBuildingByTutorial();
                Say([9, 10, 11], () => TeachPlot(BUILDING_TYPE.DOJO, "Build Dojo for more support"));
                break;
            case BATTLE_TUTORIAL_1_BUILD_DOJO_END:
                CloseLesson("tut_knight_troop_c1_w3", [12]);
                break;
            case BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE:
                LockBuildingByTutorial();
                Say([96, 97], TeachUpgrade);
                break;
            case BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE_END:
                Report("tut_main_base_c1_w4");
                levelManager.HideTut(true);
                SayOnce([98], OpenDaySoon);
                break;
            case BATTLE_TUTORIAL_1_TRADER:
                levelManager.HideStartUI();
                Say([102, 103], TeachTrader);
                break;
            case BATTLE_TUTORIAL_1_TRADER_END:
                levelManager.HideTut(true);
                // He says goodbye from it.
                MainBase.tradingGroup.ActiveTraderZone(true);
                MainBase.ActiveUpgradeZone(false);
                Say([104], Graduate);
                break;
        }
    }

    private static void Report(string funnel) => HalvoTracking.Instance.Track_Funnel_Custom(funnel);

    private static WoodPickup DropWood(Vector2 at)
    {
        var piece = ObjectPooler.SharedInstance.GetPooledObject(PickupTags.Wood)!.Require<WoodPickup>();
        piece.Position = at;
        piece.amount = WoodPerPiece;
        piece.Show();
        return piece;
    }

    /// <summary>Replays the day's lesson from its start, or only its close if the building already stands.</summary>
    private void BeginFirstChapterDay(Action onClose)
    {
        var hasBase = MainBase.current_buildding_level > 0;
        BATTLE_TUTORIAL? step = (levelManager.currentWave, Step) switch
        {
            (1, < BATTLE_TUTORIAL_1_BUILD_MAIN_BASE) => NoEarlierThan(BATTLE_TUTORIAL_1_MOVE),
            (1, <= BATTLE_TUTORIAL_1_BUILD_MAIN_BASE_END) => hasBase
                ? BATTLE_TUTORIAL_1_BUILD_MAIN_BASE_END
                : BATTLE_TUTORIAL_1_BUILD_MAIN_BASE,
            (2, <= BATTLE_TUTORIAL_1_BUILD_TOWER_END) => NoEarlierThan(BATTLE_TUTORIAL_1_BUILD_TOWER),
            (3, <= BATTLE_TUTORIAL_1_BUILD_DOJO_END) => NoEarlierThan(BATTLE_TUTORIAL_1_BUILD_DOJO),
            (4, <= BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE_END) => NoEarlierThan(BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE),
            (5, <= BATTLE_TUTORIAL_1_TRADER_END) => NoEarlierThan(BATTLE_TUTORIAL_1_TRADER),
            _ => null,
        };
        if (step is { } lesson && !IsLearnt(lesson))
        {
            // By the trader's day the town is the player's own.
            if (lesson < BATTLE_TUTORIAL_1_TRADER)
                LockBuildingByTutorial();
            if (lesson <= BATTLE_TUTORIAL_1_WOOD_DROP)
                SetArrowTut(WoodPileMark().Node);
            Play(lesson);
            return;
        }
        // A lost save, or a second visit: there is no wood pile, and no night without a main base.
        if (!hasBase)
        {
            DropMissingWood(MainBase);
            SetArrowTut(ZonePoint(MainBase));
        }
        onClose();

        static BATTLE_TUTORIAL NoEarlierThan(BATTLE_TUTORIAL first) => Step < first ? first : Step;
    }

    /// <summary>Who has lost a night may have done by himself what a later day would teach.</summary>
    private bool IsLearnt(BATTLE_TUTORIAL lesson) =>
        lesson switch
        {
            BATTLE_TUTORIAL_1_BUILD_TOWER => FreePlot(BUILDING_TYPE.TOWER) is null,
            BATTLE_TUTORIAL_1_BUILD_DOJO => FreePlot(BUILDING_TYPE.DOJO) is null,
            BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE => MainBase.current_buildding_level > 1,
            _ => false,
        };

    /// <summary>A morning that is begun again still has its pile.</summary>
    private static WoodPickup WoodPileMark() =>
        Scene.FindAll<WoodPickup>().Find(piece => piece.isWoodTutorial) ?? PlaceWoodPile();

    private static WoodPickup PlaceWoodPile()
    {
        // A game that was closed beside the pile resumes with its logs in hand.
        Game.playerWood.SetWood(-Game.playerWood.totalWood);
        var marked = DropWood(WoodPile);
        marked.isWoodTutorial = true;
        for (var i = 0; i < PiecesRoundThePile; i++)
            DropWood(WoodPile + new Vector2(Chance.Range(-4, 5) / 2f, 0).Rotate(i * 360f / PiecesRoundThePile));
        return marked;
    }

    /// <summary>
    /// A lesson cannot go on until its building is paid for, so whatever the hero lacks is left at his feet. Logs that he has
    /// left lying elsewhere are no help: no arrow points there.
    /// </summary>
    private static void DropMissingWood(BuildingBase building)
    {
        var atHand = Scene
            .FindAll<WoodPickup>()
            .Where(piece => piece.Position.DistanceTo(Game.hero.Position) < AtHand)
            .Sum(piece => piece.amount);
        var missing = building.GetCurrentPrice() - Game.playerWood.totalWood - atHand;
        for (; missing > 0; missing -= WoodPerPiece)
            DropWood(Game.hero.Position + Vector2.UnitX.Rotate(Chance.Range(0f, 360f)));
    }

    private void TeachMainBase()
    {
        HideTut(false);
        SetArrowTut(ZonePoint(MainBase));
        OpenOnly(MainBase);
        Game.startWaveButton.Hide();
        levelManager.ShowTextTut("Build your Main Base");
    }

    private void TeachUpgrade()
    {
        if (BuildingUtils.CanUpgrade(MainBase))
            Teach(MainBase, "Upgrade your Main Base", MainBase.upgradeZone.Position);
        else
            TutorialBattle();
    }

    private void TeachTrader()
    {
        levelManager.HideStartUI();
        MainBase.tradingGroup.Show();
        MainBase.tradingGroup.ActiveTraderZone(true);
        LeadTo(MainBase.tradingGroup.traderZone.Position, "Visit the trader");
    }

    /// <summary>
    /// Praises the new building and points at the start button. Nothing else may be built today, but by a player who has
    /// lost a night: he needs it, and may have paid for wood.
    /// </summary>
    private void CloseLesson(string funnel, int[] lines)
    {
        Report(funnel);
        levelManager.HideTut(true);
        // A new main base goes on to open the plots and the start button, so they are closed after it.
        WhenUndisturbed(() =>
        {
            levelManager.HideStartUI();
            LockBuildingByTutorial();
        });
        SayOnce(
            lines,
            () =>
            {
                Ready();
                if (levelManager.HasLostNight)
                    return;
                Game.StartTutInStartBtn();
                LockBuildingByTutorial();
            }
        );
    }

    /// <summary>A day that begins again takes up its closed lesson without the words.</summary>
    private void SayOnce(int[] lines, Action then)
    {
        if (WasHeard)
            WhenUndisturbed(then);
        else
            // The speaker's shade would hide how the building rises.
            this.StartDelayMethod(RisingTime, () => Say(lines, Noting(then)));
    }

    private void Graduate()
    {
        OpenDaySoon();
        Step = BATTLE_TUTORIAL_1_END;
    }

    private void OpenDaySoon()
    {
        levelManager.HideTut(true);
        this.StartDelayMethod(1, levelManager.ShowStartUI);
    }
}
