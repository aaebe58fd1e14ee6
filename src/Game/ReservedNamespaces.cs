// Keeps the global usings valid until each namespace has a type of its own.
namespace Duskmere.Engine
{
    /// <summary>
    /// A using directive for a namespace that holds no type does not compile, so one empty type is
    /// enough to satisfy it. The repeated name does not clash, since each copy has its own
    /// namespace.
    /// </summary>
    internal static class Reserved;
}

namespace kwb
{
    internal static class Reserved;
}

namespace KWB.Building
{
    /// <summary>
    /// C# namespaces are case-sensitive, so this one lies under a different root from the kwb
    /// namespaces.
    /// </summary>
    internal static class Reserved;
}

namespace kwb.Common
{
    internal static class Reserved;
}

namespace kwb.Core
{
    internal static class Reserved;
}

namespace kwb.Data
{
    internal static class Reserved;
}

namespace kwb.Equipment
{
    internal static class Reserved;
}

namespace kwb.Manager
{
    internal static class Reserved;
}

namespace kwb.Pickups
{
    internal static class Reserved;
}

namespace kwb.Player
{
    internal static class Reserved;
}

namespace kwb.RuneSystem
{
    internal static class Reserved;
}

namespace kwb.TitleScreen
{
    internal static class Reserved;
}

namespace kwb.Tracking
{
    internal static class Reserved;
}

namespace kwb.Tutorials
{
    internal static class Reserved;
}

namespace kwb.UI
{
    internal static class Reserved;
}

namespace kwb.Utilities
{
    internal static class Reserved;
}
