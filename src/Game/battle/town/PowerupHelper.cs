namespace kwb;

/// <summary>Fills the building menu and wires it to the building. The menu takes the payment before it confirms.</summary>
public static class PowerupHelper
{
    public static void ShowTowerSelect(BuildingTower tower, List<SkillData> offers)
    {
        tower.skillAttackingSummon?.Node.Hide();
        ShowKinds(tower, LOCHelper.GetLOCText("INGAME_PICK_TOWER"), offers);
        if (tower is { current_buildding_level: > 0, currentSkill: { } current })
            tower.OnSelected(current);
    }

    public static void ShowDojoSelect(BuildingDojo dojo, List<SkillData> offers) =>
        ShowKinds(dojo, LOCHelper.GetLOCText("INGAME_PICK_DOJO"), offers);

    /// <summary>The menu of a building that has one card: a house, a wall or the research center.</summary>
    public static void ShowCard(BuildingBase building, string title, Action confirm, Action? close = null)
    {
        if (building.currentSkill is not { } card)
            return;
        var menu = Open(building, title, byVideo: false, _ => confirm(), close);
        menu.SetData(0, card);
        menu.SetAdons(-1, -1, -1);
        menu.ShowNormalButton(0);
        menu.SetUIDescription(0);
        menu.ForceSetDescription(0, building.current_buildding_level);
        menu.SetElemenetsActive(true, false, false);
        // The view is about to turn to the hero, and the next level is to lie where this one does.
        menu.UpdatePositionCanvas(
            Battlefield.Hero.Position + CameraMap.instance.Position - CameraMap.instance.BuildingPlace
        );
    }

    /// <summary>Shows the menu with a building's title and price. A confirmation closes it again.</summary>
    public static PowerupMenu Open(
        BuildingBase building,
        string title,
        bool byVideo,
        Action<SkillData> confirm,
        Action? close
    )
    {
        var menu = Town.Menu;
        // The hero may still stand on another pad.
        menu.TakeLeave();
        // Anew, also if it has stayed open: the player has yet to see what is offered now.
        Town.Game.powerupMenuPanel.Hide();
        Town.Game.powerupMenuPanel.Show();
        menu.SetTitle(title, building);
        menu.SetUIPrice(building.GetCurrentPrice(), byVideo);
        menu.ShowPopupUpgradeTower();
        menu.SelectedCallback = null;
        menu.CloseCallback = close;
        menu.ConfirmCallback = skill =>
        {
            if (!IsEntry(skill))
                return;
            // First, so that a zone which hides itself, or a lesson which pauses, finds the menu already closed.
            ResetCallback(building);
            var former = (building.current_buildding_level, building.currentSkill?.id);
            confirm(skill);
            if ((building.current_buildding_level, building.currentSkill?.id) != former)
                building.OfferNextLevel();
        };
        return menu;
    }

    public static void ResetCallback(BuildingBase building)
    {
        Town.Menu.ResetCallback();
        Town.Game.powerupMenuPanel.Hide();
        PauseController.SharedInstance.UnPause();
    }

    private static bool IsEntry(SkillData? skill) => skill is { id: not 0 };

    private static void ShowKinds(EquippedBuilding building, string title, List<SkillData> offers)
    {
        var current = building.current_buildding_level > 0 ? building.currentSkill : null;
        var kinds = Town.Menu.Arrange(building, offers);
        var menu = Open(building, title, building.IsRVBulding, Confirm, building.EndPreview);
        menu.SelectedCallback = skill =>
        {
            if (IsOffered(skill))
                building.OnSelected(skill);
        };
        menu.SetupSkills(kinds, current);

        // An entry that the menu is not showing may still hold the card of another building.
        bool IsOffered(SkillData? skill) => IsEntry(skill) && offers.Exists(offer => offer.id == skill!.id);

        void Confirm(SkillData skill)
        {
            if (!IsOffered(skill))
                return;
            if (current is not null || building is not BuildingTower { IsRVBulding: true })
                Town.Play(SoundName.Building_Purchase);
            if (current is not null && current.id != skill.id)
                building.SwitchTo(skill);
            else
                building.OnConfirm(skill);
        }
    }
}
