/*
 * Looks up its record and pools the spike on the first frame, then counts the cooldown in OnFrame
 * and throws one spike each time it runs out. Without a record it stays idle.
 */
namespace kwb;

/// <summary>By night, throws spikes to seven points of the compass in turn, never straight down.</summary>
public class SkillCaltrops : Component
{
    public const string SpikeTag = "CaltropsSpike";
    private const int Directions = 7;

    public Shooter shooter = null!;
    public SoundName soundName;

    private EvoSkill? skillData;
    private float _timer;
    private int numberShot;

    public ProjectileRecipe? GetProjectileRecipe() =>
        skillData is null ? null : skillData.HeroRecipe(SpikeTag) with { areaSize = 0 };

    protected override void OnFirstFrame()
    {
        skillData = GameDataManager.skill.evoSkills.Find(skill => skill.id == SkillId.CaltropsWave);
        if (Templates.Find(ResourcesFolderPath.FOLDER_WEAPONS + SpikeTag) is { } spike)
            ProjectileFactory.SharedInstance.AddProjectileToPool(spike, SpikeTag, 10);
    }

    protected override void OnFrame()
    {
        if (
            skillData is null
            || Clock.Scale == 0
            || !Battlefield.IsNight
            || PlayerController.IsFallen(Battlefield.Hero)
        )
            return;
        // Time stops rather than resets by day, in a pause or while the hero is down. The excess
        // over the cooldown is carried into the next wait.
        if ((_timer += Clock.Delta) < skillData.cooldown)
            return;
        _timer -= skillData.cooldown;
        numberShot = (numberShot + 1) % Directions;
        // The count has already moved on, so the first throw uses 1 and goes straight left; 3
        // turns it by -90 degrees, which is up. The turns run from 45 to -225, leaving out -270,
        // straight down.
        shooter.Shoot(GetProjectileRecipe()!.Value, (-Vector2.UnitX).Rotated(45 - 45 * numberShot), 1, 0);
        AudioManager.Instance.PlaySound(soundName);
    }
}
