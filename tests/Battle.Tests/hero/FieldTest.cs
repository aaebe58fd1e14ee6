namespace Duskmere.Game.Tests;

/// <summary>A night on an empty field, with the hero out of the main base's reach and enemies that stand still.</summary>
public abstract class FieldTest : DrivenGame
{
    protected static readonly Vector2 Field = new(0, 28);

    protected FieldTest()
    {
        StartQuietNight();
        Hero.Position = Field;
        Hero.stats[StatType.CritRate].UpdateBaseValue(0);
    }

    protected static ProjectileFactory Factory => ProjectileFactory.SharedInstance;

    /// <summary>An enemy that stays where it is put, at an offset from the field's centre.</summary>
    protected AIComponent Dummy(float x, float y, float hp = 100_000)
    {
        var enemy = SpawnDummy(Field + new Vector2(x, y), hp: hp);
        RunFrames();
        return enemy;
    }

    protected static void Press(Key keys) => Input.Feed(Input.Latest with { Keys = keys });

    /// <summary>From now on, the game time of each shot of the hero's gun.</summary>
    protected List<float> RecordShots()
    {
        List<float> times = [];
        Hero.gun.OnShoot.Add(() => times.Add(Clock.Time));
        return times;
    }

    protected void KillHero() => Hero.playerHealth.Hurt(-1e6f, Color.Clear, false, null);
}
