using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace kwb.Tutorials;

// How a lesson leads the player: the bouncing arrow, the camera, and plots that are closed meanwhile.
public sealed partial class BattleTutorial
{
    private static readonly Vector2 ArrowLift = new(0, 2);

    private readonly List<Node> listArrowTut = [];
    private Tween? descr;

    public Node arrowTut => levelManager.arrowTut;

    private IEnumerable<BuildingBase> FirstTier =>
        levelManager.listBuilding.Where(building => building.requireUnlockMainbaseLevel == 1);

    /// <summary>Puts the arrow over an object, and has the hero's guide point there.</summary>
    public void SetArrowTut(Node go) => PointAt(go.Position);

    /// <summary>Puts the arrow over what the present step is about.</summary>
    public void SetArrowTut()
    {
        var target = Step switch
        {
            BATTLE_TUTORIAL_1_BUILD_TOWER => ZonePointOf(BUILDING_TYPE.TOWER),
            BATTLE_TUTORIAL_1_BUILD_DOJO => ZonePointOf(BUILDING_TYPE.DOJO),
            BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE => ZonePoint(MainBase),
            BATTLE_TUTORIAL_1_TRADER => MainBase.tradingGroup.traderZone.Node,
            BATTLE_TUT_BUILD_WALL => ZonePointOf(BUILDING_TYPE.WALL),
            BATTLE_TUTORIAL_7_BUILD_RC => ZonePointOf(BUILDING_TYPE.RESEARCH_CENTER),
            _ => null,
        };
        PointAt(target?.Position ?? Vector2.Zero);

        Node? ZonePointOf(BUILDING_TYPE kind) => FreePlot(kind) is { } plot ? ZonePoint(plot) : null;
    }

    /// <summary>Removes every arrow. The notice is the wave driver's to close.</summary>
    public void HideTut(bool allowHideNoti)
    {
        if (arrowTut.IsActive)
        {
            descr?.Cancel();
            arrowTut.Hide();
            Game.hero.PosMove = Vector2.Zero;
        }
        foreach (var copy in listArrowTut)
            copy.Destroy();
        listArrowTut.Clear();
    }

    public void LockBuildingByTutorial() => LevelHelper.HideActionZoneBuildings(levelManager);

    private static Node ZonePoint(BuildingBase building) => building.upgradeZone.Node.Children[^1];

    private static Tween Bounce(Node arrow, Vector2 over)
    {
        arrow.Position = over + ArrowLift;
        arrow.Show();
        return arrow.MoveYTo(arrow.Position.Y + 1, 0.5f).PingPong().InRealTime();
    }

    private void PointAt(Vector2 point)
    {
        descr?.Cancel();
        descr = Bounce(arrowTut, point);
        Game.hero.PosMove = point;
    }

    /// <summary>The plot that a lesson uses. A research center is taught whatever its tier.</summary>
    private BuildingBase? FreePlot(BUILDING_TYPE kind) =>
        (kind == BUILDING_TYPE.RESEARCH_CENTER ? levelManager.listBuilding : FirstTier).FirstOrDefault(building =>
            building.buildingType == kind && building.current_buildding_level <= 0
        );

    /// <summary>With no plot left to build on, goes straight to the lesson's close.</summary>
    private void TeachPlot(BUILDING_TYPE kind, string notice, bool isKnown = false)
    {
        if (FreePlot(kind) is { } plot)
            Teach(plot, notice, plot.upgradeZone.Position, isKnown);
        else
            TutorialBattle();
    }

    private void Teach(BuildingBase building, string notice, Vector2 point, bool isKnown = false)
    {
        levelManager.HideStartUI();
        OpenOnly(building);
        LeadTo(point, notice, isKnown);
    }

    /// <summary>Shows the player a place, and then says what to do there: on the way, the hero would slide under the banner.</summary>
    /// <param name="isKnown">He has been shown it before, so the arrow over it will do.</param>
    private void LeadTo(Vector2 point, string notice, bool isKnown = false)
    {
        WhenUndisturbed(() =>
        {
            if (isKnown)
            {
                SetArrowTut();
                Instruct();
            }
            else
                CameraMap.instance.SetCameraToObject(point.X, point.Y, isPatrol: true, Instruct);
        });

        // Where he does not look for the place.
        void Instruct() => levelManager.ShowTextTut(notice, isLow: point.Y > Game.hero.Position.Y);
    }

    private void OpenOnly(BuildingBase building)
    {
        LockBuildingByTutorial();
        building.Show();
        building.upgradeZone.isLockedbyTutorial = false;
        building.ActiveUpgradeZone(true);
        DropMissingWood(building);
    }

    /// <summary>
    /// Acts at the end of the frame, or after a town-mod choice or a chest's roll: a dialog would cover it, and a camera
    /// move would lift its pause. A player who comes back from a mode is first shown its screen, and then the town.
    /// </summary>
    private void WhenUndisturbed(Action act)
    {
        Run(Await());

        IEnumerator<Wait> Await()
        {
            yield return Wait.EndOfFrame;
            yield return Wait.Until(() =>
                !Game.IsChoosingTownMod
                && !Game.checkPanel
                && Clock.Scale > 0
                && !ModeLanding.IsDue
                && Lobby is not { bottomTabGroup.IsTownCovered: true }
            );
            act();
        }
    }
}
