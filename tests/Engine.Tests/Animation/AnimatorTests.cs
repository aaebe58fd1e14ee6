/*
 * Plays small clips on an animator with one moving part, and checks its state, its progress, the
 * part's height and the events raised. The constructor builds the Rig/Body path that the Jump clip
 * moves and records raised events in a list, in order. Tests then play a clip, run frames and
 * compare.
 */
namespace Duskmere.Engine.Tests;

public sealed class AnimatorTests : EngineTest
{
    /// <summary>
    /// Event times are shares of a clip's length, not seconds: Rearm at 1 falls at the end of the
    /// 0.5 s Shoot.
    /// </summary>
    private static readonly ClipSet Clips = new ClipSet(
        new Clip("Idle", 1) { Loop = true },
        new Clip("Shoot", 0.5f) { Loop = true }
            .Event(0, "Aim")
            .Event(1, "Rearm"),
        new Clip("Jump", 1).Key("Body", Channel.Y, 0, 4).Event(0.5f, "Top").Event(0.5f, "Shout").Then("Idle")
    );

    private readonly List<string> events = [];
    private readonly Animator animator;
    private readonly Node body;

    public AnimatorTests()
    {
        animator = Place(new Animator { Clips = Clips });
        body = animator.Node.AddChild("Rig").AddChild("Body", new Vector2(0, 1));
        animator.Event.Add(events.Add);
    }

    [Fact]
    public void PlayingTheCurrentStateEveryFrameStillRaisesItsEventsOncePerRound()
    {
        for (int frame = 0; frame < 70; frame++)
        {
            animator.Play("Shoot");
            // An unknown name must leave Shoot running; a restart would raise Aim again in each
            // frame.
            animator.Play("Unknown");
            RunFrames();
        }
        Assert.Equal(["Aim", "Rearm", "Aim", "Rearm", "Aim"], events);
    }

    [Fact]
    public void AClipMovesItsPartFromRestAndHandsOverAtItsEnd()
    {
        animator.Ended.Add(events.Add);
        animator.Play("Jump");
        RunFor(0.25f);
        // The key is added to the rest height: 1 + 4 * 0.25 = 2.
        Assert.Equal(2, body.LocalPosition.Y, 2);
        RunFor(0.8f);
        Assert.Equal(("Idle", 1), (animator.State, body.LocalPosition.Y));
        Assert.Equal(["Top", "Shout", "Jump"], events);
    }

    [Fact]
    public void AListenerThatHidesTheNodeEndsTheClipAndItComesBackAtRest()
    {
        // Added after the recording listener, so Top is noted before the node hides. Shout, due at
        // the same moment, is then no longer raised.
        animator.Event.Add(animator.Node.Hide);
        animator.Play("Jump");
        RunFor(0.6f);
        animator.Node.Show();
        Assert.Equal(["Top"], events);
        Assert.Equal(("Idle", 1), (animator.State, body.LocalPosition.Y));
    }

    [Fact]
    public void ACopyMadeInMidMotionStartsAtRest()
    {
        animator.Play("Jump");
        RunFor(0.25f);
        var copy = animator.Copy();
        // The source stands at height 2 by now, but the copy begins from the rest height of 1.
        Assert.Equal(1, copy.Node.Find("Rig/Body")!.LocalPosition.Y);
    }

    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 0.25f)]
    [InlineData(false, true, 0.25f)]
    public void OnlyARealTimeAnimatorOrClipPlaysWhilePaused(bool animator, bool clip, float progress)
    {
        (Clock.Scale, this.animator.RealTime) = (0, animator);
        this.animator.Clips = new(Clips.Find("Idle")! with { RealTime = clip });
        // Game time stands still at scale 0, so only real time can bring the 1 s clip to 0.25.
        RunFor(0.25f);
        Assert.Equal(progress, this.animator.Progress, 2);
    }

    [Fact]
    public void ACrowdIsOutOfStepButStrikesOnTime()
    {
        animator.OutOfStep = true;
        List<Animator> crowd = [.. Enumerable.Range(0, 8).Select(_ => animator.Copy())];
        RunFor(0.1f);
        var phases = crowd.ConvertAll(one => one.Progress).Order().ToList();
        Assert.All(phases.Zip(phases.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.02f));

        crowd.ForEach(static one => one.Play("Shoot"));
        RunFor(0.25f);
        // 0.25 s of a 0.5 s clip is one half for all of them: Shoot starts without the offsets
        // that spread Idle, though both loop.
        Assert.All(crowd, static one => Assert.Equal(0.5f, one.Progress, 2));
    }

    [Fact]
    public void ASwapOfClipsKeepsTheState()
    {
        animator.SetTrigger("Shoot");
        animator.Clips = Clips.With(new Clip("Shoot", 2));
        Assert.Equal(("Shoot", 2), (animator.State, animator.Length));
    }
}
