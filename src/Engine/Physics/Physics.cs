namespace Duskmere.Engine;

// TODO(engine/physics): shapes and overlaps.
public static class Physics
{
    internal static void Step() { }
}
