using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>One buy or claim, as <see cref="ChangeTests"/> plays it.</summary>
/// <param name="Path">Part of the path of its request.</param>
/// <param name="Control">Gives the control that sends it, after tapping its way there if need be. It is asked before each try.</param>
/// <param name="Count">Something of the server's player that the deal changes.</param>
/// <param name="By">How much one deal changes it.</param>
public sealed record Deal(string Path, Func<Component> Control, Func<Player, long> Count, long By = 1);
