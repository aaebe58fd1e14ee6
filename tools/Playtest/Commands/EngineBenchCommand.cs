/*
 * Measures the engine under a made-up load, without the game's content. Run fills the scene
 * through Populate, lets it settle for as many frames as it will measure, and then reports the
 * mean time and the mean allocation of a frame. Nothing in the scene ends or leaves by itself,
 * which keeps the load the same from the first measured frame to the last.
 */
using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>Times the engine alone: a crowd that chases a target round a wall, flying triggers and tweens.</summary>
sealed class EngineBenchCommand : ICommand
{
    const int Agents = 100;
    const int Shots = 500;
    const int Tweens = 200;
    const int Frames = 3000;

    public string Usage => "bench-engine";
    public string Summary =>
        $"Times a frame of {Agents} agents, {Shots} moving triggers and {Tweens} tweens, without the game.";

    public void Run(Arguments arguments, Report report)
    {
        using var game = PlaytestGame.Create(arguments);
        Populate();
        // Unmeasured, so that compiling methods and growing buffers for the first time stay out of
        // the figures.
        game.RunFrames(Frames);

        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        game.RunFrames(Frames);
        // A whole-number division: fewer than 3000 bytes over the entire run come out as 0. Only
        // what this thread allocates is counted.
        report["alloc_bytes_per_frame"] = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;
        report["sim_ms_mean"] = Math.Round(Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames, 3);
    }

    static void Populate()
    {
        // The layer of the agents and the mask of the shots. The two have to agree, or the shots
        // would pass through the agents without a trigger.
        const int body = 2;
        EngineTest.Place(new NavArea { Outline = [new(-40, -40), new(40, -40), new(40, 40), new(-40, 40)] });
        EngineTest.Place(new NavObstacle { Size = new(30, 1) });
        for (var i = 0; i < Agents; i++)
        {
            var agent = EngineTest.Place(new NavAgent(), Chance.InCircle * 35f);
            agent.Node.Add(new CircleCollider { Layer = body });
            // The starts are 0.005 s apart, from 0 for the first agent to 0.495 for the last, just
            // within the period of 0.5. New paths are thus spread over the frames and do not all
            // fall on one. The target itself moves along a circle of radius 12.
            Alarm.Every(i * 0.005f, 0.5f, () => agent.Destination = Maths.Direction(Clock.Time * 40f) * 12f);
        }
        for (var i = 0; i < Shots; i++)
            EngineTest
                .Place(new Shot { Velocity = Chance.Direction * 15f }, Chance.InCircle * 30f)
                .Node.Add(new CircleCollider { Mask = body });
        // They swing to and fro, since a tween that ended after its one second would be gone
        // before the measuring starts.
        for (var i = 0; i < Tweens; i++)
            Scene.Add(new Node()).MoveTo(Chance.InCircle * 30f, 1f).Eased(Ease.InOutSine).PingPong();
    }

    sealed class Shot : Component
    {
        public Vector2 Velocity;

        protected override void OnStep()
        {
            // Beyond 30 units from the origin, a shot is sent straight back to it at its usual
            // speed of 15. Otherwise the shots would scatter and meet no more agents.
            if (Position.Length() > 30f)
                Velocity = -Position.Normalized * 15f;
            Position += Velocity * Clock.Delta;
        }

        /// <summary>
        /// A quarter turn keeps the speed, so hits change where a shot goes but not how much work
        /// it makes.
        /// </summary>
        protected override void OnTriggerEnter(Collider other) => Velocity = Velocity.Perpendicular;
    }
}
