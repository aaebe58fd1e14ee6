/*
 * Accepts calls to show and hide a button, and does nothing on either.
 */
namespace kwb;

// TODO(battle/skills): a stand-in.
public class UltimateSkillController : Component
{
    public void ShowBtnUltimateSkill() { }

    public void HideBtnUltimateSkill() { }
}
