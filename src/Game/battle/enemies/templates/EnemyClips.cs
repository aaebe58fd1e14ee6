using static kwb.ANIM_FIELD;

namespace kwb;

/// <summary>The animation states that every enemy has, so that any skill can be given to any of them.</summary>
public static class EnemyClips
{
    public const string Surfaced = "surfaced";
    public const string Spawn = "spawn";
    public const string Hurt = "hurt";

    /// <summary>The clip event at which an enemy with a second look takes it on.</summary>
    public const string Change = "Change";

    private static readonly string[] Strikes = [Atk, Attack, Atk1, Atk2];
    private static readonly string[] Casts =
    [
        skill,
        skill2,
        Skill2,
        Skill_01,
        Special,
        Windup,
        Prepare,
        skill1Start,
        skill2Start,
        Skill2Start,
        Skill3Start,
    ];
    private static readonly string[] Recoveries = [skill1End, Skill1End, Skill1Back, skill2End, skillEnd];

    /// <summary>Every state ends in "move"; those of an enemy that has lost its shield or changed end in "move2".</summary>
    public static ClipSet For(EnemyLook look)
    {
        var gait = look.Body.Gait;
        Clip[] changes = look.Changes ? [Changing(skill), Changing(transform)] : [Motions.Cast(transform).Then(move)];
        return new ClipSet([
            gait with
            {
                Name = move,
            },
            gait with
            {
                Name = move2,
                Length = gait.Length * 0.8f,
            },
            Motions.Still(Walk, 0).Then(move),
            Motions.Idle(Idle),
            .. Strikes.Select(name => Motions.Lunge(name).Then(move)),
            Motions.Blow(collision).Then(move),
            Motions.Blow(collision2).Then(move2),
            Motions.Recoil(Fire, 0.4f).Key(Figure.Body, Channel.Rotation, (0, -12), (0.25f, 10), (1, 0)).Then(move),
            .. Casts.Select(name => Motions.Cast(name).Then(move)),
            .. Recoveries.Select(name => Motions.Bounce(name).Then(move)),
            Motions.Cast(Start_S1, 1).Key(Figure.Body, Channel.Flash, 0, 0.6f, 0, 0.6f, 0, 0.6f, 0).Then(move),
            Motions.Pulse(Loop_S1, Figure.Body, 0.3f),
            Motions.Slam(Smash).Then(move),
            Motions.Slam(Jump).Then(move),
            new Clip(skillStart, 0.3f).Key(Figure.Body, Channel.Y, 0, -0.2f, 6).Then(move),
            new Clip(hide, 0.4f).Scale(Figure.Body, 1, 1.1f, 0),
            Motions.Pop(Surfaced).Then(move),
            Motions.Pop(Spawn, 0.5f).Then(move),
            Motions.Pop(appear, 1.5f).Then(move),
            .. changes,
            .. look.OwnClips,
        ]);
    }

    /// <summary>Played on the picture alone, so that a hit interrupts nothing.</summary>
    public static ClipSet Flinch() =>
        new(
            Motions.Still(Still),
            new Clip(Hurt, 0.18f)
                .Key("", Channel.ScaleX, 1, 1.16f, 0.96f, 1)
                .Key("", Channel.ScaleY, 1, 0.84f, 1.04f, 1)
        );

    private static Clip Changing(string name) => Motions.Cast(name).Event(Motions.Impact, Change).Then(move2);
}
