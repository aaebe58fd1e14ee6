/*
 * Builds ready-made tweens for nodes and for things with a colour or opacity. Most hand a getter
 * and a setter to Tween.To, which reads the start value once the delay is over; paths, shakes and
 * tints bring their own step function. The object changed is also the tween's target, so
 * CancelTweens or CancelAll finds it. The loop advances what is returned by itself, so callers
 * keep it only to set it up further, cancel it or put it in a sequence.
 */
namespace Duskmere.Engine;

/// <summary>The everyday tweens: <c>node.MoveTo(spot, 0.3f).Eased(Ease.OutBack).OnComplete(Land)</c>.</summary>
public static class TweenExtensions
{
    extension(Node node)
    {
        public Tween MoveTo(Vector2 to, float seconds) =>
            Tween.To(node, () => node.Position, value => node.Position = value, to, seconds);

        // Reads the position afresh at each step and replaces X alone, so a tween of Y can run
        // beside it.
        public Tween MoveXTo(float to, float seconds) =>
            Tween.To(node, () => node.Position.X, x => node.Position = node.Position.WithX(x), to, seconds);

        public Tween MoveYTo(float to, float seconds) =>
            Tween.To(node, () => node.Position.Y, y => node.Position = node.Position.WithY(y), to, seconds);

        public Tween MoveLocalTo(Vector2 to, float seconds) =>
            Tween.To(node, () => node.LocalPosition, value => node.LocalPosition = value, to, seconds);

        public Tween MoveLocalYTo(float to, float seconds) =>
            Tween.To(
                node,
                () => node.LocalPosition.Y,
                y => node.LocalPosition = node.LocalPosition.WithY(y),
                to,
                seconds
            );

        public Tween ScaleTo(Vector2 to, float seconds) =>
            Tween.To(node, () => node.LocalScale, value => node.LocalScale = value, to, seconds);

        public Tween ScaleTo(float to, float seconds) => node.ScaleTo(new Vector2(to), seconds);

        /// <summary>To a local angle, the long way round if the numbers say so.</summary>
        public Tween RotateTo(float degrees, float seconds) =>
            Tween.To(node, () => node.LocalRotation, value => node.LocalRotation = value, degrees, seconds);

        /// <summary>Follows a path in world space (see <see cref="Splines"/>), optionally pointing +x along it.</summary>
        public Tween MoveAlong(Func<float, Vector2> path, float seconds, bool faceForward = false) =>
            new(
                node,
                seconds,
                t =>
                {
                    var next = path(t);
                    // Without movement there is no direction to face. The turn comes before the
                    // move, while the old position is still there to subtract.
                    if (faceForward && next != node.Position)
                        node.Right = next - node.Position;
                    node.Position = next;
                }
            );

        /// <summary>Curves through world points, telling the index of each as it is reached.</summary>
        public Tween MoveThrough(Vector2[] points, float seconds, bool faceForward = false, Action<int>? reached = null)
        {
            var next = 0;
            return node.MoveAlong(
                t =>
                {
                    // One step may pass several points: with five of them, t going from 0.2 to 0.5
                    // takes t * 4 from 0.8 to 2, which tells 1 and 2. The count is not set back,
                    // so a looped tween tells each index once, in its first pass.
                    while (next < points.Length && next <= t * (points.Length - 1))
                    {
                        reached?.Invoke(next);
                        next++;
                    }
                    return Splines.Through(points, t);
                },
                seconds,
                faceForward
            );
        }

        /// <summary>Trembles about wherever the node is, dying down to nothing; shakes can overlap.</summary>
        public Tween Shake(float strength, float seconds)
        {
            var applied = Vector2.Zero;
            return new Tween(
                node,
                seconds,
                t =>
                {
                    // Time instead of progress, so that a long shake trembles as fast as a short
                    // one.
                    var phase = t * seconds;
                    var offset = new Vector2(MathF.Sin(phase * 71f), MathF.Sin(phase * 53f + 1f)) * strength * (1f - t);
                    // Adds only the difference from the last offset, which leaves other movement
                    // intact: from 3 to 5 shifts the node by 2. At t = 1 the offset is zero, so
                    // the last step takes back what remained.
                    node.LocalPosition += offset - applied;
                    applied = offset;
                }
            );
        }

        /// <summary>Cancels the tweens of the node and of its components.</summary>
        public void CancelTweens() => Tween.CancelAll(node);
    }

    public static Tween FadeTo(this IFadeable target, float alpha, float seconds) =>
        Tween.To(target, () => target.Alpha, value => target.Alpha = value, alpha, seconds);

    public static Tween TintTo(this ITinted target, Color color, float seconds)
    {
        // Only a first value for the closure; OnStart replaces it with the colour at the real
        // start.
        var from = target.Color;
        return new Tween(target, seconds, t => target.Color = Color.Lerp(from, color, t)).OnStart(() =>
            from = target.Color
        );
    }
}
