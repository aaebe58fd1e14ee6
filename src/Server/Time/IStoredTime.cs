namespace Duskmere.Server;

/// <summary>A part of a player's state that has to follow a clock that is put back.</summary>
internal interface IStoredTime
{
    /// <param name="by">The seconds from now to the player's last request.</param>
    void PullBack(long by, long now);
}
