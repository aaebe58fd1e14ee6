namespace Duskmere.Playtest;

/// <summary>Ends a command with a message that needs no stack trace.</summary>
internal sealed class PlaytestException(string message) : Exception(message);
