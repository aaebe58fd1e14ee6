namespace Duskmere.Engine;

// TODO(engine/physics): shapes and overlaps.
public abstract class Collider : Component;
