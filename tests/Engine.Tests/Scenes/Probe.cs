/*
 * Lets a test read the order of lifecycle and trigger hooks across nodes: the overrides all pass
 * through Note, which appends to the journal and then calls On.
 */
namespace Duskmere.Engine.Tests;

/// <summary>Writes each hook it gets into a shared journal, as "name.hook".</summary>
public class Probe : Component
{
    [Transient]
    public List<string> Journal = [];
    public Action<string>? On;

    public static Node NewNode(string name, List<string> journal, Action<string>? on = null) =>
        new Node(name).With(new Probe { Journal = journal, On = on });

    protected override void OnCreate() => Note("create");

    protected override void OnEnable() => Note("enable");

    protected override void OnFirstFrame() => Note("first");

    protected override void OnDisable() => Note("disable");

    protected override void OnDestroy() => Note("destroy");

    protected override void OnTriggerEnter(Collider other) => Note("enter");

    protected override void OnTriggerExit(Collider other) => Note("exit");

    private void Note(string hook)
    {
        // Written before On runs, so whatever the callback sets off lands in the journal after its
        // cause.
        Journal.Add($"{Node.Name}.{hook}");
        On?.Invoke(hook);
    }
}
