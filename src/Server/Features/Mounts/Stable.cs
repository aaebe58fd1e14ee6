namespace Duskmere.Server;

/// <summary>The mounts that a player has unlocked, by their ids. Everybody starts with the first.</summary>
public sealed class Stable
{
    /// <summary>The step of a mount that the player lacks.</summary>
    public const int Locked = -1;

    public sealed class Mount
    {
        public int Level = 1;

        /// <summary>Of its evolution; 0 when just unlocked.</summary>
        public int Step;
    }

    public Dictionary<int, Mount> Unlocked = new() { [ItemIds.FirstMount] = new() };
    public int Ridden = ItemIds.FirstMount;
}

public sealed partial class Player
{
    public Stable Mounts = new();
}
