/*
 * Further entry points to the tutorial, working on the same Step, Chapter and arrow as the rest of
 * the class. The check for a finished lesson compares Step with the chapter's end step; a chapter
 * missing from its table gives null, and a comparison with null is false.
 */
using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace kwb.Tutorials;

public sealed partial class BattleTutorial
{
    public void TutorialOnGemBuilding(int currentBuildingLevel)
    {
        // Only starts the script a second later; PresentBuilding still decides by Step whether
        // anything shows.
        if (currentBuildingLevel == 2 && Chapter == 3)
            this.StartDelayMethod(1, TutorialBattle_Chap3);
    }

    /// <summary>Whether the chapter has a lesson and it is over.</summary>
    public bool isInTutorialThisChap() =>
        Step
        >= Chapter switch
        {
            1 => BATTLE_TUTORIAL_1_END,
            2 => BATTLE_TUTORIAL_2_END,
            3 => BATTLE_TUTORIAL_3_END,
            4 => BATTLE_TUTORIAL_4_END,
            5 => BATTLE_TUTORIAL_5_END,
            7 => BATTLE_TUTORIAL_7_END,
            10 => BATTLE_TUTORIAL_10_END,
            _ => (BATTLE_TUTORIAL?)null,
        };

    /// <summary>The twelfth chapter has no lesson.</summary>
    public void TutorialBattle_Chap12() { }

    public void ShowAllArrowOnBuilding()
    {
        foreach (var plot in FirstTier.Where(building => building.current_buildding_level <= 0))
        {
            plot.Show();
            plot.ActiveUpgradeZone(true);
            var copy = arrowTut.Parent!.AddChild(arrowTut.CopyHidden());
            // Kept in the list because arrowTut itself refers to the first arrow alone.
            listArrowTut.Add(copy);
            Bounce(copy, ZonePoint(plot).Position);
        }
    }
}
