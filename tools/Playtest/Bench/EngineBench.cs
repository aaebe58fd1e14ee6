/*
 * Fills an otherwise bare scene with agents, shots and tweens, lets it run for a while, and then
 * reports the mean cost of a frame. Nothing in the scene is used up, so the load stays alike from
 * the first measured frame to the last.
 */
namespace Duskmere.Playtest;

/// <summary>Times the engine alone: a crowd that chases a target round a wall, flying triggers and tweens.</summary>
internal static class EngineBench
{
    private const int Agents = 100;
    private const int Shots = 500;
    private const int Tweens = 200;
    private const int Frames = 3000;

    public static void Measure(Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        Populate();
        // These frames go unmeasured, which keeps the cost of doing things for the first time out
        // of the mean.
        game.RunFrames(Frames);
        report["engine_ms_mean"] = FrameCosts.Of(Frames).Mean;
    }

    private static void Populate()
    {
        // The agents' layer and the shots' mask share this value, so that shots trigger on agents.
        const int body = 2;
        EngineTest.Place(new NavArea { Outline = [new(-40, -40), new(40, -40), new(40, 40), new(-40, 40)] });
        EngineTest.Place(new NavObstacle { Size = new(30, 1) });
        for (var i = 0; i < Agents; i++)
        {
            var agent = EngineTest.Place(new NavAgent(), Chance.InCircle * 35f);
            agent.Node.Add(new CircleCollider { Layer = body });
            // The delays run from 0 to 0.495, just short of the 0.5 between repeats, so the
            // agents' new destinations are spread over the frames instead of falling on one.
            Alarm.Every(i * 0.005f, 0.5f, () => agent.Destination = Maths.Direction(Clock.Time * 40f) * 12f);
        }
        for (var i = 0; i < Shots; i++)
            EngineTest
                .Place(new Shot { Velocity = Chance.Direction * 15f }, Chance.InCircle * 30f)
                .Node.Add(new CircleCollider { Mask = body });
        for (var i = 0; i < Tweens; i++)
            Scene.Add(new Node()).MoveTo(Chance.InCircle * 30f, 1f).Eased(Ease.InOutSine).PingPong();
    }

    private sealed class Shot : Component
    {
        public Vector2 Velocity;

        protected override void OnStep()
        {
            // A shot that strays over 30 from the origin is sent back towards it at its starting
            // speed of 15.
            if (Position.Length() > 30f)
                Velocity = -Position.Normalized * 15f;
            Position += Velocity * Clock.Delta;
        }

        /// <summary>
        /// A hit turns the shot aside and does not end it, so the number in flight holds.
        /// </summary>
        protected override void OnTriggerEnter(Collider other) => Velocity = Velocity.Perpendicular;
    }
}
