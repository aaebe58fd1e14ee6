namespace Duskmere.Engine;

/// <summary>What a 2D game asks of a vector. +y is up.</summary>
public static class VectorExtensions
{
    extension(Vector2 vector)
    {
        /// <summary>The unit vector, or zero (never NaN) for a vector too short to have a direction.</summary>
        public Vector2 Normalized => vector.LengthSquared() > 1e-10f ? Vector2.Normalize(vector) : Vector2.Zero;

        /// <summary>Degrees anticlockwise from +x, in -180..180.</summary>
        public float Angle => MathF.Atan2(vector.Y, vector.X) * Maths.ToDegrees;

        /// <summary>A quarter turn anticlockwise.</summary>
        public Vector2 Perpendicular => new(-vector.Y, vector.X);

        public Vector2 Rotated(float degrees)
        {
            var turn = Maths.Direction(degrees);
            return turn.X * vector + turn.Y * vector.Perpendicular;
        }

        public Vector2 WithX(float x) => new(x, vector.Y);

        public Vector2 WithY(float y) => new(vector.X, y);

        public Vector2 Limited(float maxLength) =>
            vector.LengthSquared() > maxLength * maxLength ? vector.Normalized * maxLength : vector;

        public Vector2 MovedTowards(Vector2 target, float maxStep) =>
            Vector2.DistanceSquared(vector, target) <= maxStep * maxStep
                ? target
                : vector + (target - vector).Normalized * maxStep;

        public float DistanceTo(Vector2 other) => Vector2.Distance(vector, other);

        public float SquaredDistanceTo(Vector2 other) => Vector2.DistanceSquared(vector, other);

        public Vector2 DirectionTo(Vector2 other) => (other - vector).Normalized;

        /// <summary>The nearest point of the segment from <paramref name="a"/> to <paramref name="b"/>.</summary>
        public Vector2 ClosestOnSegment(Vector2 a, Vector2 b)
        {
            var along = b - a;
            var length = along.LengthSquared();
            return length == 0f ? a : a + along * Maths.Clamp01(Vector2.Dot(vector - a, along) / length);
        }
    }
}
