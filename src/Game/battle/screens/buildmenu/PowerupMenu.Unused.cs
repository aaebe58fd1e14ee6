/*
 * Lends the menu's shared entries to the hero's skills, and fills, marks or dims their cards
 * directly.
 */
namespace kwb.UI;

public sealed partial class PowerupMenu
{
    /// <summary>Lends the menu to the hero's own skills, or gives it back to the buildings.</summary>
    public void ServeHero(bool serves)
    {
        lvlTxt.Node.SetActive(serves);
        for (var i = 0; i < entries.Count; i++)
            CardOf(i).isHeroSkill = serves;
        // Runs both ways, leaving three cards in a row and the fourth hidden.
        SetElemenetsActive(true, true, true);
    }

    public void HideUpgrade(Action? action)
    {
        // Selects the third entry, with its sound, before the action runs.
        SetUIDescription(2);
        action?.Invoke();
    }

    public void SetDatas(SkillData index_0, SkillData index_1, SkillData index_2, SkillData? index_3)
    {
        SetData(0, index_0);
        SetData(1, index_1);
        SetData(2, index_2);
        if (index_3 is null)
            SetActive(3, false);
        else
            SetData(3, index_3);
    }

    public void SetUIBestSkill(int index, bool active) => CardOf(index).bestSkillImg.SetActive(active);

    /// <summary>Dims every card but one.</summary>
    public void setBlackPanel(int id)
    {
        // An id outside the entries, such as -1, dims them all.
        for (var i = 0; i < entries.Count; i++)
        {
            var veil = CardOf(i).blackPanel;
            veil.Node.SetActive(i != id);
            // Starting clear lets each call fade in afresh, to 120 of 255.
            veil.Color = Color.Clear;
            veil.FadeTo(120 / 255f, 0.3f).InRealTime();
        }
    }
}
