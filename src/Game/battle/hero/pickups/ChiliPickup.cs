/*
 * Gives the hero a ChiliPepperSkill on his first chili, and reuses that one afterwards.
 */
namespace kwb.Pickups;

/// <summary>Lets the hero breathe fire for a number of shots.</summary>
public class ChiliPickup : Pickup
{
    protected override void UsePickup(Node pickupper)
    {
        var hero = Battlefield.Hero;
        hero.chiliPepperSkill ??= LoadResourcesController
            .Instance.LoadPrefSkillByName("ChiliPepper")
            ?.Copy(hero.Node)
            .Get<ChiliPepperSkill>();
        hero.chiliPepperSkill?.Node.Show();
        // Set, not added: a second chili refills the shots and does not stack them.
        if (GameDataManager.skill.itemSkill.Find(item => item.id == SkillId.ChiliPepper) is { } record)
            hero.chiliPepperSkill?.numberShot = record.numberOfProjectiles;
    }
}
