using static Duskmere.Game.Tests.EnemyTest;

namespace Duskmere.Game.Tests;

/// <summary>What a skill may be expected to show; add them up with +.</summary>
public static class SkillExpectations
{
    public static Action<Sightings> Slows => seen => Assert.True(seen.HeroWasSlowed);

    public static Action<Sightings> ChangesLook => seen => Assert.EndsWith("/Changed", seen.Caster.sprite.Sprite!.Id);

    public static Action<Sightings> Shots(params float[] angles) =>
        seen =>
        {
            Assert.Equal(angles.Length, seen.Shots.Count);
            Assert.All(
                angles,
                angle => Assert.Contains(seen.Shots, shot => MathF.Abs(Maths.Turn(angle, shot.Angle)) < 3)
            );
        };

    public static Action<Sightings> StartsAt(float seconds) => seen => Assert.Equal(seconds, seen.Shots[0].Time, 0.08f);

    public static Action<Sightings> Every(float seconds) =>
        seen =>
            Assert.All(
                seen.Shots.Zip(seen.Shots.Skip(1)),
                pair => Assert.Equal(seconds, pair.Second.Time - pair.First.Time, 0.04f)
            );

    public static Action<Sightings> Summons(float hpShare, params int[] ids) =>
        seen =>
        {
            Assert.Equal(ids, seen.Summons.Select(unit => unit.id));
            Assert.All(seen.Summons, unit => Assert.Equal(Sturdy * hpShare, unit.enemyHealth.maxHP, 1f));
        };

    /// <summary>All that the hero has lost: a caster that reaches him adds its touch.</summary>
    public static Action<Sightings> Hurts(float damage) => seen => Assert.Equal(damage, seen.HeroDamage, 0.5f);

    public static Action<Sightings> HurtsOften(float each) =>
        seen => Assert.InRange(seen.HeroDamage, 2 * each - 0.5f, 7 * each);

    public static Action<Sightings> Sounds(SoundName sound) => seen => Assert.Contains(sound, seen.Sounds);

    /// <param name="node">The name of the node itself, which is not always that of its template or pool.</param>
    public static Action<Sightings> Leaves(string node) => seen => Assert.Contains(node, seen.Objects);
}
