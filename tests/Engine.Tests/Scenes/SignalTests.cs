/*
 * Pins down what Signal promises while its listeners change, throw, or come and go.
 */
namespace Duskmere.Engine.Tests;

public sealed class SignalTests : EngineTest
{
    [Fact]
    public void A_call_reaches_the_listeners_that_it_began_with_whatever_they_change()
    {
        var (signal, heard) = (new Signal(), "");
        Action b = () => heard += "b";
        Action? a = null;
        a = () =>
        {
            heard += "a";
            signal.Remove(a!);
            signal.Remove(b);
            signal.Add(() => heard += "d");
        };
        signal.Add(a);
        signal.Add(b);
        signal.Add(() => heard += "c");

        // The first call runs a, b and c, although a removes itself and b on the way; d, added
        // meanwhile, waits for the second call, which gives c and d.
        signal.Invoke();
        signal.Invoke();
        Assert.Equal("abc" + "cd", heard);
    }

    [Fact]
    public void Listeners_come_and_go_without_garbage_also_after_a_call_that_threw()
    {
        var (signal, heard) = (new Signal(), 0);
        Action listener = static () => throw new InvalidOperationException();
        signal.Add(listener);
        signal.Add(() => heard++);
        signal.Invoke();
        signal.Remove(listener);
        Assert.Equal((1, 1), (heard, Errors.Count));
        Errors.Clear();

        // The Add and Remove above have already paid any first-time cost, so this pair must
        // allocate nothing.
        var before = GC.GetAllocatedBytesForCurrentThread();
        signal.Add(listener);
        signal.Remove(listener);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
