using System.Runtime.InteropServices;
using Duskmere.Engine.Desktop;

namespace Duskmere;

/// <summary>
/// What the program says outside its window. On Windows it has no console of its own, and borrows that of whoever started it.
/// </summary>
internal static class Spoken
{
    private const int FailureCode = 1;

    public static void Print(string text)
    {
        BorrowConsole();
        Console.WriteLine(text);
    }

    public static void Complain(string reason)
    {
        BorrowConsole();
        Console.Error.WriteLine(reason);
    }

    /// <summary>For a reason that no window of the game can show.</summary>
    /// <returns>The process's exit code.</returns>
    public static int Refuse(string title, string reason)
    {
        Complain(reason);
        Notice.Show(title, reason);
        return FailureCode;
    }

    private static void BorrowConsole()
    {
        if (!OperatingSystem.IsWindows())
            return;
        const int Starter = -1;
        AttachConsole(Starter);
        // An earlier line may have gone nowhere, and its writer would be used again.
        Console.SetOut(new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true });
        Console.SetError(new StreamWriter(Console.OpenStandardError()) { AutoFlush = true });
    }

    [DllImport("kernel32")]
    private static extern void AttachConsole(int process);
}
