namespace Duskmere.Testing;
public sealed partial class LobbyErrands { static bool TryShop(Bot bot) => false; }
