// Keeps the test projects' usings valid until the namespace has a type of its own.
namespace Duskmere.Testing;

internal static class Reserved;
